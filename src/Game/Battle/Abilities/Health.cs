using KNet;

namespace Game;

/// <summary>The one place through which all damage and healing passes.</summary>
public sealed class Health : SyncComponent<Health.SyncHealthMessage>
{
    public const int MAX_VALUE = 65536;

    [Authored]
    private HealthType _type;

    [Authored]
    private int _value = 1;

    [Authored]
    private int _maxValue = 1;

    [Authored]
    private float _armorMultiplier;

    [Authored]
    private float _lowHealthThreshold = 0.5f;

    [Authored]
    private bool _needImmuneOnRevive;

    [Authored]
    private Sprite? _healthIcon;

    public HealthDamageDealerStat damageStatType;
    public BattleEntity? damageStatBattleEntity;

    /// <summary>Only logs damage, for developers.</summary>
    public static bool DebugDamageAndSkipIt;

    public event Action<DeathInfo>? onDeath;
    public event Action<DeathInfo, Health>? onDeathExtended;

    /// <summary>On every decrease, before the new value is stored.</summary>
    public event Action? onHealthUpdate;
    public event Action<ChangeInfo>? onValueChanged;
    public event Action? onRevive;

    public HealthType Type => _type;
    public float ArmorMultiplier => _armorMultiplier;
    public Sprite? HealthIcon => _healthIcon;
    public bool GodMode { get; set; }
    public bool IsDead { get; private set; }

    /// <summary>Who dealt the last decrease.</summary>
    public ImpactDealer ImpactDealer { get; private set; }
    public int DealtDamageTiming { get; private set; }
    public int ReviveTime { get; private set; } = -1;

    /// <summary>The colliders that send their hits here.</summary>
    public List<Collider> DamageReceivers { get; } = [];
    public Character? OwnerCharacterServerAndOfflineOnly { get; private set; }

    public int GetValue() => _value;

    public int GetMaxValue() => _maxValue;

    public void SetOwnerCharacter(Character character) => OwnerCharacterServerAndOfflineOnly = character;

    public void SetDamageStatType(HealthDamageDealerStat type, BattleEntity? entity) =>
        (damageStatType, damageStatBattleEntity) = (type, entity);

    public void SetArmorMultiplier(float value) => _armorMultiplier = value;

    [Pending("changes the maximum, without an event")]
    public void SetMaxValue(int max) { }

    /// <summary>The sink of damage and healing: damage of d is the present value minus d.</summary>
    [Pending("changes the value")]
    public void SetValue(int newValue, ImpactDealer dealer, bool force = false) { }

    [Pending("protects for some seconds")]
    public void SetImmune(float seconds) { }

    [Pending("whether it is protected")]
    public bool IsImmune() => false;

    [Pending("whether little is left")]
    public bool IsLow() => false;

    [Pending("whether this character ever hurt it")]
    public bool WasDamagedBy(Character c) => false;

    [Pending("battle time since this character hurt it, -1 for never")]
    public int GetTimeSinceLastDamagedByMs(Character c) => -1;

    [Pending("back to life")]
    public void Revive() { }

    [Pending("a monster back to life")]
    public void ReviveKilledZombie() { }

    [Pending("takes the live state")]
    protected override void Capture(SyncHealthMessage live) { }

    [Pending("replays a received state")]
    protected override void Show(SyncHealthMessage from, SyncHealthMessage to, float t) { }

    public struct DeathInfo
    {
        public ImpactDealer damageDealer;

        /// <summary>Everybody who ever hurt it, with the battle time of the last time.</summary>
        public Dictionary<Character, int> assists;
    }

    public struct ChangeInfo
    {
        public bool increased;

        /// <summary>Positive for damage.</summary>
        public int delta;
        public float percent;
        public ImpactDealer impactDealer;
    }

    public sealed class SyncHealthMessage() : AbstractSyncMessage(43)
    {
        public int maxValue;
        public int value;
        public ImpactDealer? impactDealer;

        [Pending("its fields in wire order")]
        public override void List(Fields f) { }
    }
}
