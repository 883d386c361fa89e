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

        // A renderer that was given back while it loads stays dark.
        stage.Init(() => told += "late", EAssetGroup.NoGroup, 300, 400, [Hero]);
        stage.Disable();
        stage.ReleaseTexture(picture);
        Run(0.5f);
        Assert.Equal("new", told);
        Assert.False(stage.Object.IsActive);
        Assert.False(picture.IsTaken);
    }
}
