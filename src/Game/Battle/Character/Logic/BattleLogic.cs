using KNet;

namespace Game.CharacterLogic;

/// <summary>
/// General state of a character in a battle: his player's name, his hero, whether he is active or invisible.
/// </summary>
public sealed partial class BattleLogic : AbstractLogic, ISerializable, IAuthorable
{
    public const int MAX_HERO_ID = 2048;
    public const int MAX_ABILITY_ID = 300;

    /// <summary>The maximum length of a name that is sent over the network, in bytes.</summary>
    private const int MaxNameBytes = 80;

    private const int MaxPlayerIndex = 30;

    public SyncDataBasic sync;

    /// <summary>How long a dead character can still be aimed at, in seconds.</summary>
    [Authored]
    private float _battleEntityDisableDelay = 0.2f;

    public string playerName = "";
    public CharacterSpawnData spawnData = new();
    public bool isLocal;
    public bool isBot;
    public int playerIndex = -1;
    private readonly RendererStateKeeper _visibilityStateKeeper = new();
    private bool _isHiddenByInvisibility;
    private bool _wasElusive;

    public event Action<bool>? onHiddenByInvisibilityChanged;

    public string Name { get; set; } = "";
    public string Tag { get; set; } = "";
    public byte TagColor { get; set; }

    public override void OnBegin(ref int freeNetworkId)
    {
        if (!NetworkEnviroment.IsClient)
        {
            if (BattleManager.IsTutorial && spawnData.TutorialHealth > 0)
            {
                _c.Health.SetMaxValue(spawnData.TutorialHealth);
                // Raising the maximum doesn't heal, so the current health is set as well.
                _c.Health.SetValue(spawnData.TutorialHealth, ImpactDealer.empty);
            }
            _c.Health.onValueChanged += OnHealthChangedUpdateState;
        }
        if (spawnData.overrideInputSequence)
            spawnData.inputSequence.OrNull()?.Clear();
        // A player has a character for each preset, but only one is active.
        if (!sync.isActiveAvatar)
        {
            _c.SetActive(false);
            _c.BattleEntity.IsEnabled = false;
        }
    }

    public override void OnRevive()
    {
        if (NetworkEnviroment.IsClient)
            return;
        sync.Revive();
        _c.BattleEntity.IsEnabled = true;
        // Reviving restores the health without a change event.
        BattleManager.Instance.ChangeLowHealthStatus(_c, _c.Health.IsLow());
    }

    public override void ServerUpdate(bool fullUpdate)
    {
        _c.BattleEntity.isImmune = _c.Health.IsImmune();
        UpdateIsTarget();
    }

    /// <summary>
    /// Characters who dash or are invisible can't be aimed at. Otherwise <c>isTarget</c> is left to the game mode.
    /// </summary>
    private void UpdateIsTarget()
    {
        bool isElusive = sync.IsHiddenByInvisibility || _c.dash.Exists() && _c.dash.IsActive;
        if (isElusive || _wasElusive)
            _c.BattleEntity.isTarget = !isElusive;
        _wasElusive = isElusive;
    }

    public override void ClientUpdate()
    {
        if (NetworkEnviroment.IsClient)
            UpdateIsTarget();
        UpdateInvisibilityState();
    }

    /// <summary>Invisible characters are hidden from enemies, and transparent for their team.</summary>
    private void UpdateInvisibilityState()
    {
        bool isAlly = _c.GetTeamId() == LocalPlayerState.Instance.OrNull()?.teamId;
        if (sync.IsHiddenByInvisibility != _isHiddenByInvisibility)
        {
            _isHiddenByInvisibility = sync.IsHiddenByInvisibility;
            onHiddenByInvisibilityChanged?.Invoke(_isHiddenByInvisibility);
            if (_isHiddenByInvisibility)
                BecomeInvisible(isAlly);
            else if (isAlly)
                _visibilityStateKeeper.RestoreShaders();
            else
            {
                _visibilityStateKeeper.RestoreInitialState();
                _visibilityStateKeeper.ClearObjects();
            }
        }
        if (!_isHiddenByInvisibility || isAlly)
            return;
        // Effects that start while the character is invisible must be hidden, too.
        _visibilityStateKeeper.AddInstances(_c.Object);
        _visibilityStateKeeper.HideElements();
    }

    private void BecomeInvisible(bool isAlly)
    {
        _visibilityStateKeeper.ClearObjects();
        _visibilityStateKeeper.AddInstances(_c.Object);
        if (_c.weapon.PrimaryWeapon.OrNull() is { } primary)
            _visibilityStateKeeper.AddInstances(primary.Object);
        if (_c.weapon.SecondaryWeapon.OrNull() is { } secondary)
            _visibilityStateKeeper.AddInstances(secondary.Object);
        // Some are carried on the back for an ability.
        foreach (SceneObject weapon in _c.visual.WeaponSkins)
            if (weapon.Exists())
                _visibilityStateKeeper.AddInstances(weapon);
        if (!isAlly)
            return;
        _visibilityStateKeeper.PrepareShaderReplacement(
            ScenePaletteConfig.Instance.GetTransparencyShadersReplacements()
        );
        _visibilityStateKeeper.ReplaceShaders();
    }

    public bool Serialize(BinaryStream stream)
    {
        bool hasFitted = spawnData.Serialize(stream);
        hasFitted &= stream.WriteString(playerName, MaxNameBytes);
        hasFitted &= stream.WriteBool(isBot);
        return hasFitted & stream.WriteInt(playerIndex, -1, MaxPlayerIndex);
    }

    public void Deserialize(BinaryStream stream)
    {
        spawnData.Deserialize(stream);
        playerName = stream.ReadString(MaxNameBytes);
        isBot = stream.ReadBool();
        playerIndex = stream.ReadInt(-1, MaxPlayerIndex);
    }

    public void MarkLocalAutority() => isLocal = true;

    /// <summary>The state that is replicated to everybody.</summary>
    public struct SyncDataBasic : IRecord
    {
        /// <summary>Whether this is the player's active character. He has one for each preset.</summary>
        public bool isActiveAvatar;
        private bool _isHiddenByInvisibility;

        /// <summary>The reasons why the character is invisible. Not sent over the network.</summary>
        private List<object>? _invisibilityTriggerObjects;
        public HeroId heroId;
        public bool disableAbilitiesAndWeapons;
        public bool enableAimWhenWeaponsAreDisabled;

        /// <summary>
        /// The id of the only ability that can be used while <see cref="disableAbilitiesAndWeapons"/> is set.
        /// </summary>
        public int enableAbilityInDisabledMode;
        public bool isHoldingPickableObject;

        public void List(Fields f)
        {
            f.Bool(ref isActiveAvatar);
            f.Bool(ref _isHiddenByInvisibility);
            f.Bool(ref disableAbilitiesAndWeapons);
            f.Bool(ref isHoldingPickableObject);
            if (disableAbilitiesAndWeapons)
            {
                f.Int(ref enableAbilityInDisabledMode, -1, MAX_ABILITY_ID);
                f.Bool(ref enableAimWhenWeaponsAreDisabled);
            }
            int hero = heroId.value;
            f.Int(ref hero, 0, MAX_HERO_ID);
            heroId = new(hero);
        }

        /// <summary>
        /// Makes the character invisible until <paramref name="source"/> and all others have ended their invisibility.
        /// </summary>
        public void TurnOnInvisibility(object source)
        {
            _invisibilityTriggerObjects ??= [];
            if (!_invisibilityTriggerObjects.Contains(source))
                _invisibilityTriggerObjects.Add(source);
            UpdateInvisibility();
        }

        /// <summary>Ends the invisibility that <paramref name="source"/> has started.</summary>
        public void TurnOffInvisibility(object source)
        {
            _invisibilityTriggerObjects?.Remove(source);
            UpdateInvisibility();
        }

        private void UpdateInvisibility()
        {
            bool isHidden = _invisibilityTriggerObjects is { Count: > 0 };
            if (isHidden == _isHiddenByInvisibility)
                return;
            _isHiddenByInvisibility = isHidden;
            ControlPoint.UpdateCharacterTracking();
        }

        /// <summary>Resets everything except the hero and whether the character is active.</summary>
        internal void Revive()
        {
            _invisibilityTriggerObjects?.Clear();
            _isHiddenByInvisibility = false;
            isHoldingPickableObject = false;
            disableAbilitiesAndWeapons = enableAimWhenWeaponsAreDisabled = false;
            enableAbilityInDisabledMode = 0;
        }

        public readonly bool IsHiddenByInvisibility => _isHiddenByInvisibility;
    }
}
