using Engine;
using Game.UI;

namespace Game.Tests;

public class PreviewTests : GameTest
{
    private static readonly HeroData Otto = GameDataConfig.Instance.heroes.First(h =>
        h.id.GetName() == "Otto"
    );

    private static CharacterRenderer.Character Hero =>
        new()
        {
            heroId = Otto.id,
            heroSkinId = Otto.GetDefaultHeroSkin(),
            primaryWeaponId = Otto.firstWeapon,
        };

    [Fact]
    public void A_skin_with_a_pose_of_its_own_bows_and_brings_out_flowers_in_place_of_a_weapon()
    {
        Scenes.Load("Lobby");
        Run(1);
        CharacterRenderer stage = UIManager.Instance.CharacterRenderer1!;
        HeroSkinData skin = GameDataConfig.Instance.heroSkins.First(s => s.overrideLeaderPose);
        CharacterRenderer.Character dressed = new()
        {
            heroId = skin.heroId,
            heroSkinId = skin.id,
            primaryWeaponId = Otto.firstWeapon,
        };
        stage.Init(
            null,
            EAssetGroup.NoGroup,
            300,
            400,
            [dressed],
            useSpecialAnim: true,
            startAnimationIndex: 0
        );
        Run(0.5f);
        stage.PlaceCharacters([0]);
        stage.StartAnimation();
        Assert.Empty(stage.PrimaryWeaponSkinsData);
        SceneObject flowers = stage.GetSpecialTransform(0)!.FindBelow("Flowers")!;
        Run(0.5f);
        Assert.InRange(flowers.LocalScale.X, 0, 0.1f);
        Run(2);
        Assert.Equal(1, flowers.LocalScale.X, 0.01f);
    }

    /// <summary>The picture is wider than the largest texture.</summary>
    [Fact]
    public void A_very_wide_window_does_not_stretch_the_heroes()
    {
        Window = new TestDesktop { Size = new(5120, 1440) };
        Restart();
        Scenes.Load("Lobby");
        Run(4);
        Picture picture = Scenes.Find<Game.UI2.MainScreen>()!.Object.FindBelow("Heroes")!.Get<Picture>()!;
        Texture drawn = picture.Texture!;
        Assert.Equal(
            picture.Rect.Rect.Width / picture.Rect.Rect.Height,
            (float)drawn.Width / drawn.Height,
            0.01f
        );
    }

    /// <summary>The heading of the team is right above the picture of its heroes.</summary>
    [Fact]
    public void The_tallest_hat_fits_into_the_heroes_list()
    {
        Scenes.Load("Lobby");
        Run(1);
        CharacterRenderer stage = UIManager.Instance.CharacterRenderer4!;
        Camera camera = stage.Object.GetBelow<Camera>(true)!;
        foreach (VanityItemData hat in VanityItemsConfig.Instance.items)
        {
            CharacterRenderer.Character dressed = Hero;
            dressed.hatSkinId = hat.id;
            stage.Init(null, EAssetGroup.NoGroup, 300, 400, [dressed, dressed, dressed]);
            Run(0.5f);
            stage.PlaceCharacters();
            stage.StartAnimation();
            Run(0.1f);
            for (int slot = 0; slot < 3; slot++)
            {
                List<Model> worn = [];
                stage.GetSpecialTransform(slot)!.FindBelow("Head")!.GetAll(worn, Search.Below);
                float top = worn.Max(m => m.Mesh!.Vertices.Max(v => camera.ToView(m.Object.ToWorld(v)).Y));
                Assert.True(top < 0.95f, $"{hat.id.GetName()}: {top:P0} of the picture's height");
            }
        }
    }

    [Fact]
    public void A_weapon_is_seen_by_the_camera_that_is_asked_for()
    {
        Scenes.Load("Lobby");
        Run(1);
        WeaponSkinsRenderer renderer = UIManager.Instance.WeaponSkinsRenderer!;
        WeaponGeometryId weapon = GameDataConfig.Instance.GetWeapon(Otto.firstWeapon)!.geometryId;
        (float Fov, float Size) usual = Show(WeaponSkinsRenderer.CameraType.Perspective, 1);
        Assert.Equal(0, usual.Size);
        Assert.Equal(usual.Fov * 1.5f, Show(WeaponSkinsRenderer.CameraType.Perspective, 1.5f).Fov, 0.1f);
        Assert.InRange(Show(WeaponSkinsRenderer.CameraType.Orthographic, 1).Size, 0.05f, 5);

        (float Fov, float Size) Show(WeaponSkinsRenderer.CameraType camera, float fovMult)
        {
            renderer.Init(weapon, default, 300, 200, camera, fovMult);
            RenderTexture? picture = null;
            for (int i = 0; i < 30 && !renderer.UpdateRenderTexture(ref picture); i++)
                Run(0.03f);
            Assert.NotNull(picture);
            return (renderer.GetCamera().Fov, renderer.GetCamera().OrthoSize);
        }
    }

    [Fact]
    public void A_thumbnail_that_is_interrupted_returns_its_texture()
    {
        Scenes.Load("Lobby");
        Run(1);
        WeaponSkinsRenderer renderer = UIManager.Instance.WeaponSkinsRenderer!;
        WeaponGeometryId weapon = GameDataConfig.Instance.GetWeapon(Otto.firstWeapon)!.geometryId;
        renderer.GetWeaponSkinTexture(weapon, default, 100, 100, _ => Assert.Fail("Not interrupted"));
        RunUntil(() => renderer.GetCamera().Target != null);
        RenderTexture texture = renderer.GetCamera().Target!;
        renderer.Disable();
        Assert.False(texture.IsTaken);
    }

    [Fact]
    public void Portraits_leave_the_heroes_on_the_stands_alone()
    {
        Scenes.Load("Lobby");
        Run(1);
        CharacterRenderer stage = UIManager.Instance.CharacterRenderer1!;
        AskForPortraits();
        stage.Init(null, EAssetGroup.NoGroup, 300, 400, [Hero]);
        Run(0.1f);
        stage.PlaceCharacters([0]);
        stage.StartAnimation();
        Run(2);
        Assert.True(stage.GetSpecialTransform(0)!.IsActiveInTree);
        Assert.NotNull(stage.UpdateRenderTexture());

        AskForPortraits();
        Run(0.1f);
        stage.Disable();
        Run(2);
        Assert.False(stage.Object.IsActive);

        void AskForPortraits()
        {
            foreach (HeroData hero in GameDataConfig.Instance.heroes.Take(12))
                stage.GetCharacterRenderTexture(
                    hero.GetDefaultHeroSkin(),
                    100,
                    100,
                    CharacterRenderer.CameraType.Portrait
                );
        }
    }

    [Fact]
    public void A_hero_stands_armed_in_his_slot_and_only_the_last_request_counts()
    {
        Scenes.Load("Lobby");
        Run(1);
        CharacterRenderer stage = UIManager.Instance.CharacterRenderer1!;
        string told = "";
        stage.Init(() => told += "old", EAssetGroup.NoGroup, 300, 400, [Hero, Hero]);
        stage.Init(() => told += "new", EAssetGroup.NoGroup, 300, 400, [null, Hero, null]);
        Assert.False(stage.IsInitialized);
        Run(0.5f);
        Assert.Equal("new", told);
        stage.PlaceCharacters();
        stage.StartAnimation();
        Assert.Null(stage.GetSpecialTransform(0));
        SceneObject hero = stage.GetSpecialTransform(1)!;
        Assert.True(hero.IsActiveInTree);
        Assert.Equal("Middle", hero.Parent!.Name);
        Assert.Single(stage.PrimaryWeaponSkinsData).renderers.ForEach(r => Assert.True(r.Exists()));

        RenderTexture picture = stage.UpdateRenderTexture()!;
        float scale = UIManager.Instance.CanvasScaler.Scale;
        Assert.Equal(((int)(300 * scale), (int)(400 * scale)), (picture.Width, picture.Height));

        // A renderer that was released while loading draws nothing.
        stage.Init(() => told += "late", EAssetGroup.NoGroup, 300, 400, [Hero]);
        stage.Disable();
        stage.ReleaseTexture(picture);
        Run(0.5f);
        Assert.Equal("new", told);
        Assert.False(stage.Object.IsActive);
        Assert.False(picture.IsTaken);
    }
}
