namespace Game.UI;

// Renders single heroes once, into textures that the caller owns.
public sealed partial class CharacterRenderer
{
    public struct UICharactersCameraSettings
    {
        public CameraType cameraType;

        /// <summary>Position of the hero relative to the camera.</summary>
        public Vector3 position;
        public Vector3 eulerAngles;
        public float fieldOfView;
    }

    /// <summary>A model for thumbnails, cached for further ones.</summary>
    private sealed class RenderCharacter
    {
        public HeroSkinId heroSkinId;
        public VanityItemId hatItemId;
        public WeaponId weaponId;
        public UILeader? model;
        public SceneObject? weapon;
        public float randomFloat;

        /// <summary>Requests that arrived before the model was loaded.</summary>
        public readonly List<PortraitRequest> waiting = [];
    }

    private sealed record PortraitRequest(
        RenderCharacter Character,
        RenderTexture Texture,
        CameraType Camera,
        bool ShowWeapon
    );

    /// <summary>
    /// Has its own camera and lights, so that thumbnails are rendered independently of how screens use the renderer.
    /// </summary>
    [Authored]
    private SceneObject _portraitStudio = null!;

    [Authored]
    private Camera _portraitCamera = null!;

    [Authored]
    private SceneObject _portraitCharacterRoot = null!;

    /// <summary>Lights for <see cref="CameraType.Stand"/>.</summary>
    [Authored]
    private SceneObject? _standLightGroupTransform;

    [Authored]
    private SceneObject? _portraitLightGroupTransform;

    [Authored]
    private UICharactersCameraSettings[] _cameraSettings = [];

    private readonly List<RenderCharacter> _portraitRenderCharacters = [];
    private readonly HashSet<RenderTexture> _portraits = [];
    private readonly Queue<PortraitRequest> _toDraw = new();
    private SceneObject? _portraitLights;
    private Coroutine? _drawing;

    /// <summary>
    /// Renders a hero once. The texture may be filled some frames later; release it with <see cref="ReleaseTexture"/>.
    /// </summary>
    public RenderTexture? GetCharacterRenderTexture(
        HeroSkinId skin,
        int width,
        int height,
        CameraType cameraType,
        bool showWeapon = false,
        VanityItemId hat = default
    )
    {
        RenderTexture texture = RenderTextureManager.GetTexture(width, height, false);
        _portraits.Add(texture);
        RenderCharacter? known = _portraitRenderCharacters.Find(c =>
            c.heroSkinId == skin && c.hatItemId == hat
        );
        if (known == null)
        {
            if (GameDataConfig.Instance.GetHeroSkin(skin) is not { asset: not null } row)
                return texture;
            known = new()
            {
                heroSkinId = skin,
                hatItemId = hat,
                weaponId = row.primaryWeaponId,
                randomFloat = Rng.Effects.Value,
            };
            _portraitRenderCharacters.Add(known);
            BuildPortrait(known);
        }
        PortraitRequest request = new(known, texture, cameraType, showWeapon);
        if (known.model == null)
            known.waiting.Add(request);
        else
            Draw(request);
        return texture;
    }

    private void BuildPortrait(RenderCharacter character) =>
        PreviewAssets.Load(
            [
                new()
                {
                    heroSkinId = character.heroSkinId,
                    hatSkinId = character.hatItemId,
                    primaryWeaponId = character.weaponId,
                },
            ],
            AssetManager.Instance.GetContextForAssetGroup(EAssetGroup.GetCharacterRenderTexture),
            assets =>
            {
                if (!this.Exists())
                    return;
                UILeader model = BuildBody(
                    _portraitCharacterRoot,
                    character.heroSkinId,
                    character.hatItemId,
                    assets.Skins[0],
                    assets
                );
                character.model = model;
                character.weapon = Hold(model, character.weaponId, default, assets);
                model.Object.IsActive = false;
                character.waiting.ForEach(Draw);
                character.waiting.Clear();
            }
        );

    private void Draw(PortraitRequest request)
    {
        _toDraw.Enqueue(request);
        if (_drawing is not { IsDone: false })
            _drawing = UIManager.Instance.Run(DrawPortraits());
    }

    /// <summary>Renders one thumbnail per frame, because the camera renders at the end of each frame.</summary>
    private IEnumerator<Wait> DrawPortraits()
    {
        OpenStudio();
        while (_toDraw.TryDequeue(out PortraitRequest? next))
        {
            (RenderCharacter character, RenderTexture texture, CameraType cameraType, bool showWeapon) = next;
            if (!_portraits.Contains(texture) || !this.Exists())
                continue;
            Pose(character, cameraType, showWeapon);
            _portraitLights =
                cameraType == CameraType.Portrait ? _portraitLightGroupTransform : _standLightGroupTransform;
            _portraitCamera.Target = texture;
            _portraitCamera.DrawOnce();
            yield return Wait.Frame;
            if (character.model.Exists())
                character.model.Object.IsActive = false;
        }
    }

    /// <summary>Moves the studio out of the renderer's object, which is inactive most of the time.</summary>
    private void OpenStudio()
    {
        if (_portraitStudio.Parent != Object)
            return;
        _portraitStudio.SetParent(Object.Parent, true);
        _portraitStudio.IsActive = true;
        _portraitCamera.BeforeDraw += () => LightUp(_portraitLights);
        _portraitCamera.AfterDraw += () => LightDown(_portraitLights);
    }

    private void Pose(RenderCharacter character, CameraType cameraType, bool showWeapon)
    {
        UILeader model = character.model!;
        int at = Array.FindIndex(_cameraSettings, s => s.cameraType == cameraType);
        UICharactersCameraSettings place =
            at < 0 ? new() { fieldOfView = _portraitCamera.Fov } : _cameraSettings[at];
        model.Object.LocalPosition = place.position;
        model.Object.LocalAngles = place.eulerAngles;
        _portraitCamera.Fov = place.fieldOfView;
        model.Object.IsActive = true;
        if (character.weapon.Exists())
            character.weapon.IsActive = showWeapon;
        bool isHolding = showWeapon && cameraType == CameraType.Stand;
        string pose = GetLeaderPoseName(isHolding ? character.weaponId : default);
        if (pose == "")
            return;
        model.Animator.Play(pose);
        model.Animator.Advance(character.randomFloat);
    }
}
