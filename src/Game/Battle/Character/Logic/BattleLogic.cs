using KNet;

namespace Game.CharacterLogic;

/// <summary>The character's place in the battle: who it is, whether it is in play, what it achieved.</summary>
public sealed partial class BattleLogic : AbstractLogic, ISerializable, IAuthorable
{
    public const int MAX_HERO_ID = 2048;
    public const int MAX_ABILITY_ID = 300;

    /// <summary>Bytes of a name on the wire.</summary>
    private const int MaxNameBytes = 80;

    private const int MaxPlayerIndex = 30;

    public SyncDataBasic sync;

    /// <summary>Seconds in which the dead still count as targets.</summary>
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
                // Nobody begins his first day hurt.
                _c.Health.SetValue(spawnData.TutorialHealth, ImpactDealer.empty);
            }
            _c.Health.onValueChanged += OnHealthChangedUpdateState;
        }
        if (spawnData.overrideInputSequence)
            spawnData.inputSequence.OrNull()?.Clear();
        // The player's other presets wait switched off.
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
    }

    public override void ServerUpdate(bool fullUpdate)
    {
        _c.BattleEntity.isImmune = _c.Health.IsImmune();
        UpdateIsTarget();
    }

    /// <summary>Nobody aims at who dashes or is hidden. At other times the mode decides.</summary>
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

    /// <summary>Enemies don't see the invisible, allies see through them.</summary>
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
        // Whatever hits him while he is hidden must not give him away.
        _visibilityStateKeeper.AddNewInstances(_c.Object);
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

    /// <summary>What every peer sees of a character at any time.</summary>
    public struct SyncDataBasic : IRecord
    {
        /// <summary>The preset in play.</summary>
        public bool isActiveAvatar;
        private bool _isHiddenByInvisibility;

        /// <summary>What keeps it invisible; not sent.</summary>
        private List<object>? _invisibilityTriggerObjects;
        public HeroId heroId;
        public bool disableAbilitiesAndWeapons;
        public bool enableAimWhenWeaponsAreDisabled;

        /// <summary>The one ability that may be used while the rest is disabled.</summary>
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

        /// <summary>Hides the character for one more reason.</summary>
        public void TurnOnInvisibility(object source)
        {
            _invisibilityTriggerObjects ??= [];
            if (!_invisibilityTriggerObjects.Contains(source))
                _invisibilityTriggerObjects.Add(source);
            UpdateInvisibility();
        }

        /// <summary>Drops a reason to hide.</summary>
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

        /// <summary>The hero and the place in play stay.</summary>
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
