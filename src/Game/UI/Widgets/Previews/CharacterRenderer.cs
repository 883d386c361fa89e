using Game.UI2;

namespace Game.UI;

/// <summary>
/// Renders heroes on stands live into a texture for a screen. The screen borrows the renderer, calls <see
/// cref="Init"/>, and after the callback places the heroes, starts their animations and updates the texture each frame.
/// </summary>
public sealed partial class CharacterRenderer : SkinRenderer
{
    /// <summary>A hero to load, with weapons and equipment. Ids of 0 mean none.</summary>
    public sealed class Character
    {
        public WeaponId primaryWeaponId;
        public WeaponId secondaryWeaponId;
        public WeaponSkinId primaryWeaponSkinId;
        public WeaponSkinId secondaryWeaponSkinId;
        public AbilityId firstAbilityId;
        public AbilityId secondAbilityId;
        public HeroSkinId heroSkinId;
        public HeroId heroId;
        public VanityItemId hatSkinId;
    }

    /// <summary>The same ids as 16-bit numbers, without hero and hat.</summary>
    public readonly record struct CharacterUInt16(
        ushort primaryWeaponId,
        ushort primaryWeaponSkinId,
        ushort secondaryWeaponId,
        ushort secondaryWeaponSkinId,
        ushort firstAbilityId,
        ushort secondAbilityId,
        ushort heroSkinId
    )
    {
        public static implicit operator Character(CharacterUInt16 compact) =>
            new()
            {
                primaryWeaponId = new(compact.primaryWeaponId),
                primaryWeaponSkinId = new(compact.primaryWeaponSkinId),
                secondaryWeaponId = new(compact.secondaryWeaponId),
                secondaryWeaponSkinId = new(compact.secondaryWeaponSkinId),
                firstAbilityId = new(compact.firstAbilityId),
                secondAbilityId = new(compact.secondAbilityId),
                heroSkinId = new(compact.heroSkinId),
            };
    }

    public enum CameraType
    {
        Portrait,
        Stand,
    }

    /// <summary>Maps a weapon grip to a state of the menu animation graph.</summary>
    public struct AnimationPose
    {
        public LeaderPose leaderPose;
        public string poseName;
    }

    /// <summary>A hero's weapons and the pose for them.</summary>
    public struct CharacterWeaponInfo
    {
        public string primaryPoseName;
        public string secondaryPoseName;
        public SceneObject? primaryWeaponSkin;
        public SceneObject? secondaryWeaponSkin;
        public string specialPose;
    }

    public sealed class WeaponSkinData
    {
        public WeaponId weaponId;
        public WeaponSkinId skinId;
        public List<Model> renderers = [];
    }

    /// <summary>Name of the bone that holds weapons.</summary>
    private const string WeaponMount = "Weapon";

    [Authored]
    private Camera _camera = null!;

    [Authored]
    private UILeader _characterTemplate = null!;

    /// <summary>The stands, by position.</summary>
    [Authored]
    private SceneObject[] _roots = [];

    /// <summary>Stands for single heroes, selected by index.</summary>
    [Authored]
    private SceneObject[] _specialRoots = [];

    [Authored]
    private SceneObject? _circleRoot;

    [Authored]
    private SceneObject? _flag;

    [Authored]
    private Model? _flagRenderer;

    /// <summary>Models around the heroes.</summary>
    [Authored]
    private SceneObject[] _environmentProps = [];

    [Authored]
    private AnimationPose[] _animationPoses = [];

    private static readonly int[] DefaultIndices = [2, 1, 0];

    private UILeader?[] _models = [];
    private CharacterWeaponInfo[] _poses = [];
    private int[] _indices = [];

    // Models that belong to a special animation of the first hero's skin.
    private readonly List<SpecialAnimationProps> _props = [];
    private int _startAnimationIndex = -1;
    private int _request;
    private Action? _callback;

    /// <summary>Skins of the weapons that the heroes hold; they can change.</summary>
    public List<WeaponSkinData> PrimaryWeaponSkinsData { get; private set; } = [];

    /// <summary>No loading is in progress.</summary>
    public bool IsInitialized { get; private set; } = true;
    public bool WasInitCalled { get; private set; }

    /// <summary>Loads the heroes. A new call cancels the previous one.</summary>
    /// <param name="callback">Not called if the renderer was returned before loading finished.</param>
    /// <param name="width">Size of the image that shows the heroes, in canvas units.</param>
    /// <param name="characters">Indexed by slot; null leaves a slot empty.</param>
    /// <param name="useSpecialAnim">Allows the special animation of the first hero's skin.</param>
    /// <param name="outlineIndex">The slot of the hero with an outline, or −1.</param>
    /// <param name="startAnimationIndex">The position whose hero walks in, or −1.</param>
    public void Init(
        Action? callback,
        EAssetGroup assetGroup,
        int width,
        int height,
        IReadOnlyList<Character?> characters,
        bool useSpecialAnim = false,
        int outlineIndex = -1,
        int startAnimationIndex = -1,
        AssetLoadContext? context = null
    )
    {
        IsInitialized = false;
        WasInitCalled = true;
        _callback = callback;
        int request = ++_request;
        PreviewAssets.Load(
            characters,
            context ?? AssetManager.Instance.GetContextForAssetGroup(assetGroup),
            assets =>
            {
                if (request != _request || !this.Exists())
                    return;
                (_width, _height, _startAnimationIndex) = (width, height, startAnimationIndex);
                Build(characters, assets, useSpecialAnim, outlineIndex);
                IsInitialized = true;
                Action? done = _callback;
                _callback = null;
                done?.Invoke();
            }
        );
    }

    /// <summary>Places heroes on the stands, in the given order, and hides the others.</summary>
    /// <param name="specialIndex">Uses this special stand for all of them, unless it is −1.</param>
    public void PlaceCharacters(int[]? slots = null, int specialIndex = -1, Vector3 rotation = default)
    {
        _indices = slots ?? DefaultIndices;
        foreach (UILeader? model in _models)
            if (model.Exists())
                model.Object.IsActive = false;
        for (int place = 0; place < _indices.Length; place++)
        {
            if (Slot(_indices[place]) is not { } model)
                continue;
            model.Object.IsActive = true;
            model.Object.SetParent(specialIndex == -1 ? _roots[place] : _specialRoots[specialIndex], false);
            model.Object.LocalPosition = Vector3.Zero;
            model.Object.LocalAngles = rotation;
        }
    }

    public void PlaceCharactersInCircle(int[] slots)
    {
        if (slots.Length == 0 || !_circleRoot.Exists())
            return;
        int step = 360 / slots.Length;
        for (int place = 0; place < slots.Length; place++)
        {
            if (Slot(slots[place]) is not { } model)
                continue;
            (float sin, float cos) = Trig.SinCos((step * place - 90) * MathF.PI / 180);
            model.Object.SetParent(_circleRoot, false);
            model.Object.LocalPosition = new(cos, 0, sin);
            model.Object.LocalAngles = new(0, 180 - step * place, 0);
        }
    }

    public float CircleAngle
    {
        get => _circleRoot.OrNull()?.LocalAngles.Y ?? 0;
        set
        {
            if (_circleRoot.Exists())
                _circleRoot.LocalAngles = new(0, AngleUtils.Normalize360(value), 0);
        }
    }

    /// <summary>The object of the hero in a slot, for rotating it.</summary>
    public SceneObject? GetSpecialTransform(int slot) => Slot(slot)?.Object;

    private UILeader? Slot(int slot) => slot >= 0 && slot < _models.Length ? _models[slot].OrNull() : null;

    /// <summary>Shows the placed heroes and starts their animations at random offsets.</summary>
    public void StartAnimation(bool isPrimary = true, bool showWeapon = true)
    {
        Object.IsActive = true;
        for (int place = 0; place < _indices.Length; place++)
        {
            int slot = _indices[place];
            if (Slot(slot) is not { } model)
                continue;
            ref CharacterWeaponInfo pose = ref _poses[slot];
            if (pose.primaryWeaponSkin.Exists())
                pose.primaryWeaponSkin.IsActive = showWeapon;
            if (pose.secondaryWeaponSkin.Exists())
                pose.secondaryWeaponSkin.IsActive = false;
            bool isEntering = place == _startAnimationIndex;
            string state = pose.specialPose != "" ? pose.specialPose : pose.primaryPoseName;
            if (pose.specialPose != "")
                _props.ForEach(prop => prop.Play(isEntering));
            if (state == "")
                continue;
            model.Animator.Play(isEntering ? state + "_Start" : state);
            if (!isEntering)
                model.Animator.Advance(Rng.Effects.Value);
        }
    }

    public void ToggleEnvironmentProps(bool show)
    {
        foreach (SceneObject prop in _environmentProps)
            prop.IsActive = show;
    }

    public void SetFlagActive(bool show)
    {
        if (_flag.Exists())
            _flag.IsActive = show;
    }

    /// <summary>Requires the flag to be active.</summary>
    public void SetFlagTexture(ClanFlagId id)
    {
        if (_flagRenderer.Exists() && GameDataConfig.Instance.GetClanFlag(id.value)?.texture is { } texture)
            _flagRenderer.Materials[0].Set(Material.TextureId, texture);
    }

    /// <summary>Applies weapon skins that were selected after the heroes were loaded.</summary>
    public void UpdatePlayerAccountWeaponSkins()
    {
        foreach (WeaponSkinData weapon in PrimaryWeaponSkinsData)
        {
            WeaponSkinId worn = Account.Instance.GetSelectedWeaponSkin(weapon.weaponId);
            if (worn == weapon.skinId)
                continue;
            weapon.skinId = worn;
            foreach (Model renderer in weapon.renderers)
                SetupWeaponSkinForUi(GameDataConfig.Instance.GetWeaponSkin(worn), renderer);
        }
    }

    /// <summary>Applies a skin to a weapon model; null removes it.</summary>
    public static void SetupWeaponSkinForUi(Game.WeaponSkinData? skin, Model renderer)
    {
        if (!renderer.Exists())
            return;
        foreach (Material material in renderer.Materials)
        {
            material.Set(Material.SkinId, skin?.Sprite.OrNull()?.Texture);
            if (skin != null)
                material.Set(Material.SkinTilingId, skin.SkinTextureTiling);
        }
    }

    /// <summary>Hides the heroes but keeps them loaded for the next screen.</summary>
    public override void Disable()
    {
        _callback = null;
        ReleaseTexture(_renderTexture);
        Object.IsActive = false;
    }
}
