namespace Game.UI;

// Single heroes, drawn once into textures that their askers own.
public sealed partial class CharacterRenderer
{
    public struct UICharactersCameraSettings
    {
        public CameraType cameraType;

        /// <summary>Where the hero stands before the camera.</summary>
        public Vector3 position;
        public Vector3 eulerAngles;
        public float fieldOfView;
    }

    /// <summary>A model for portraits, kept for the next ones.</summary>
    private sealed class RenderCharacter
    {
        public HeroSkinId heroSkinId;
        public VanityItemId hatItemId;
        public WeaponId weaponId;
        public UILeader? model;
        public SceneObject? weapon;
        public float randomFloat;

        /// <summary>Asked for before the model was there.</summary>
        public readonly List<(RenderTexture texture, CameraType camera, bool showWeapon)> waiting = [];
    }

    [Authored]
    private SceneObject? _portraitCharacterRoot;

    [Authored]
    private UICharactersCameraSettings[] _cameraSettings = [];

    private readonly List<RenderCharacter> _portraitRenderCharacters = [];
    private readonly HashSet<RenderTexture> _portraits = [];
    private readonly Queue<(
        RenderCharacter character,
        RenderTexture texture,
        CameraType camera,
        bool showWeapon
    )> _toDraw = new();
    private GameTask? _drawing;

    /// <summary>A still of one hero. It may be drawn some frames later; give it back with <see cref="ReleaseTexture"/>.</summary>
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
                randomFloat = RandomUtils.Next(1f),
            };
            _portraitRenderCharacters.Add(known);
            BuildPortrait(known);
        }
        if (known.model == null)
            known.waiting.Add((texture, cameraType, showWeapon));
        else
            Draw(known, texture, cameraType, showWeapon);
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
                    _portraitCharacterRoot ?? _roots[0],
                    character.heroSkinId,
                    character.hatItemId,
                    assets.Skins[0],
                    assets
                );
                character.model = model;
                character.weapon = Hold(model, character.weaponId, default, assets);
                model.Object.IsActive = false;
                foreach (var (texture, camera, showWeapon) in character.waiting)
                    Draw(character, texture, camera, showWeapon);
                character.waiting.Clear();
            }
        );

    private void Draw(RenderCharacter character, RenderTexture texture, CameraType camera, bool showWeapon)
    {
        _toDraw.Enqueue((character, texture, camera, showWeapon));
        if (_drawing is not { IsDone: false })
            _drawing = UIManager.Instance.Run(DrawPortraits());
    }

    /// <summary>One a frame: the camera draws at the end of each.</summary>
    private IEnumerator<Wait> DrawPortraits()
    {
        while (_toDraw.TryDequeue(out var next))
        {
            var (character, texture, cameraType, showWeapon) = next;
            if (!_portraits.Contains(texture) || !this.Exists())
                continue;
            bool wasActive = Object.IsActive,
                wasDrawing = _camera.IsEnabled;
            RenderTexture? shown = _camera.Target;
            float fov = _camera.Fov;
            SceneObject? lights = _lights;
            Object.IsActive = true;
            Pose(character, cameraType, showWeapon);
            SetRootsActive(false);
            _lights = cameraType == CameraType.Portrait ? _portraitLightGroupTransform : _lightGroupTransform;
            (_camera.Target, _camera.IsEnabled) = (texture, true);
            yield return Wait.Frame;
            (_camera.Target, _camera.IsEnabled, _camera.Fov) = (shown, wasDrawing, fov);
            _lights = lights;
            character.model!.Object.IsActive = false;
            SetRootsActive(true);
            Object.IsActive = wasActive;
        }
    }

    private void Pose(RenderCharacter character, CameraType cameraType, bool showWeapon)
    {
        UILeader model = character.model!;
        int at = Array.FindIndex(_cameraSettings, s => s.cameraType == cameraType);
        UICharactersCameraSettings place = at < 0 ? new() { fieldOfView = _camera.Fov } : _cameraSettings[at];
        model.Object.LocalPosition = place.position;
        model.Object.LocalAngles = place.eulerAngles;
        _camera.Fov = place.fieldOfView;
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

    /// <summary>Shows or hides the heroes on the stands.</summary>
    private void SetRootsActive(bool active)
    {
        foreach (SceneObject root in _roots)
            root.IsActive = active;
        foreach (SceneObject root in _specialRoots)
            root.IsActive = active;
        if (_circleRoot.Exists())
            _circleRoot.IsActive = active;
    }
}
