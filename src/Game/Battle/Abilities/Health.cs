using KNet;

namespace Game;

/// <summary>
/// The health of a character, vehicle or object. All damage and healing goes through <see cref="SetValue"/>.
/// </summary>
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

    /// <summary>
    /// The battle time at which each character last damaged this object. Never cleared, not even on respawn.
    /// </summary>
    private readonly Dictionary<Character, int> _assists = [];
    private int _immuneTime = -1;

    public HealthDamageDealerStat damageStatType;
    public BattleEntity? damageStatBattleEntity;

    /// <summary>For developers: damage is logged, but not applied.</summary>
    public static bool DebugDamageAndSkipIt;

    static Health() => App.Resetting += () => DebugDamageAndSkipIt = false;

    public event Action<DeathInfo>? onDeath;
    public event Action<DeathInfo, Health>? onDeathExtended;

    /// <summary>Raised when health decreases, before the new value is stored.</summary>
    public event Action? onHealthUpdate;
    public event Action<ChangeInfo>? onValueChanged;
    public event Action? onRevive;

    public HealthType Type => _type;
    public float ArmorMultiplier => _armorMultiplier;
    public Sprite? HealthIcon => _healthIcon;
    public bool GodMode { get; set; }

    /// <summary>Members of this team can't damage the object.</summary>
    public TeamId? DefendingTeam { get; set; }
    public bool IsDead { get; private set; }

    /// <summary>The source of the last damage.</summary>
    public ImpactDealer ImpactDealer { get; private set; }
    public int DealtDamageTiming { get; private set; }
    public int ReviveTime { get; private set; } = -1;

    /// <summary>The colliders whose hits damage this object.</summary>
    public List<Collider> DamageReceivers { get; } = [];
    public Character? OwnerCharacterServerAndOfflineOnly { get; private set; }

    public int GetValue() => _value;

    public int GetMaxValue() => _maxValue;

    public void SetOwnerCharacter(Character character) => OwnerCharacterServerAndOfflineOnly = character;

    public void SetDamageStatType(HealthDamageDealerStat type, BattleEntity? entity) =>
        (damageStatType, damageStatBattleEntity) = (type, entity);

    public void SetArmorMultiplier(float value) => _armorMultiplier = value;

    /// <summary>Reduces the current value if necessary, without raising an event.</summary>
    public void SetMaxValue(int max)
    {
        _maxValue = max;
        _value = Math.Clamp(_value, 0, max);
    }

    /// <summary>Applies damage or healing. To deal damage, pass the current value minus the damage.</summary>
    /// <param name="force">Set for values received from the server, which are stored without further checks.</param>
    public void SetValue(int newValue, ImpactDealer dealer, bool force = false)
    {
        if (IsDead || newValue == _value)
            return;
        // Clients only accept values from the server, even during immunity: their own timer may be slightly off.
        if (NetworkEnviroment.IsClientBehaviour(NetworkIdentity) ? !force : IsImmune())
            return;
        Character? attacker = dealer.character.OrNull();
        CompleteWeaponClass(ref dealer, attacker);

        if (newValue < _value && !force && DebugDamageAndSkipIt)
        {
            LogSkippedDamage(_value - newValue, dealer, attacker);
            return;
        }
        if (newValue < _value && NetworkEnviroment.IsServerOrOffline && !IsVehicleDamage(dealer.damageType))
            newValue = _value - GetBuffedDamage(_value - newValue, dealer, attacker);

        int old = _value;
        int value = Math.Clamp(newValue, 0, _maxValue);
        bool isDecrease = value < old;
        if (isDecrease && !force && (GodMode || attacker != null && attacker.GetTeamId() == DefendingTeam))
            return;
        if (isDecrease)
        {
            ApplyPerk(PerkActivationType.CharacterDamage);
            onHealthUpdate?.Invoke();
        }
        else if (value > old)
            ApplyPerk(PerkActivationType.CharacterHeal);
        _value = value;

        if (isDecrease && NetworkEnviroment.IsActive)
        {
            ImpactDealer = dealer;
            DealtDamageTiming = Now;
            if (attacker != null && NetworkEnviroment.IsServerOrOffline)
                RecordAttacker(attacker, old - value, dealer);
        }
        onValueChanged?.Invoke(
            new()
            {
                increased = value >= old,
                delta = old - value,
                percent = value / (float)_maxValue,
                impactDealer = dealer,
            }
        );
        if (_value != 0)
            return;
        IsDead = true;
        DeathInfo death = new() { damageDealer = dealer, assists = _assists };
        onDeath?.Invoke(death);
        onDeathExtended?.Invoke(death, this);
    }

    private static void CompleteWeaponClass(ref ImpactDealer dealer, Character? attacker)
    {
        if (attacker == null)
            return;
        if (attacker.weapon.OrNull()?.ActiveWeapon.OrNull() is { } weapon)
            dealer.weaponClass = weapon.Class;
        if (IsVehicleDamage(dealer.damageType))
            dealer.weaponClass = new(-1);
    }

    /// <summary>Whether the damage comes from a collision. Weapon classes and damage buffs don't apply to it.</summary>
    private static bool IsVehicleDamage(DamageType type) =>
        type
            is DamageType.Physics
                or DamageType.Train
                or DamageType.Tank
                or DamageType.Vehicle
                or DamageType.ArmoredVehicle;

    private int GetBuffedDamage(int damage, in ImpactDealer dealer, Character? attacker)
    {
        if (OwnerCharacterServerAndOfflineOnly.OrNull()?.buffLogic.OrNull() is not { } buffs)
            return damage;
        int buffed = (int)
            MathF.Floor(buffs.GetBuffedValue(1, 10, BuffData.Type.ReceivedDamageMultiplier) * damage);
        if (attacker == null || dealer.damageType == DamageType.MottleBugs)
            return buffed;
        float percent = buffs.GetBuffedValue(
            1,
            10,
            BuffData.Type.ReceivedDamageMultiplierForCaster,
            out ImpactDealer caster
        );
        return caster.character == attacker ? buffed + (int)MathF.Floor(percent * buffed / 100) : buffed;
    }

    private void RecordAttacker(Character attacker, int damage, in ImpactDealer dealer)
    {
        if (OwnerCharacterServerAndOfflineOnly.OrNull() is { } owner)
            attacker.HandleDamagedOtherPlayer(owner, damage, dealer);
        _assists[attacker] = Now;
        if (damageStatType != HealthDamageDealerStat.None && damageStatBattleEntity.Exists())
            attacker.LogInflictedDamage(damageStatType, damageStatBattleEntity.teamId);
    }

    private void ApplyPerk(PerkActivationType type)
    {
        if (OwnerCharacterServerAndOfflineOnly.OrNull() is { } owner)
            owner.GetHeroData()?.perk?.ApplyPerk(owner, type);
    }

    private static void LogSkippedDamage(int damage, in ImpactDealer dealer, Character? attacker)
    {
        string text = $"Health DMG: {damage}, type {dealer.damageType}";
        if (attacker?.GetHeroData() is { } hero)
            text +=
                $", received from {hero.id.GetName()}; bullet dmg mult: {attacker.modificators.BulletDamageMult}";
        Logger.LogWarning(text);
        OnlineGameDebug.SendDebugLogToInterestedPlayers(text);
    }

    private static int Now => NetworkEnviroment.TimeManager.CurrentTime;

    public void SetImmune(float seconds) => _immuneTime = (int)(seconds * 1000 + Now);

    public bool IsImmune() => _immuneTime != -1 && Now < _immuneTime;

    public bool IsLow() => _value / (float)_maxValue < _lowHealthThreshold;

    public bool WasDamagedBy(Character c) => _assists.ContainsKey(c);

    /// <summary>Milliseconds since this character last damaged the object; -1 if he never did.</summary>
    public int GetTimeSinceLastDamagedByMs(Character c) =>
        _assists.TryGetValue(c, out int time) ? Now - time : -1;

    /// <summary>Lets health regeneration start without the usual delay after damage.</summary>
    public void ForgetDamageTime() => DealtDamageTiming = 0;

    public void Revive()
    {
        Restore();
        if (_needImmuneOnRevive)
        {
            ReviveTime = Now;
            SetImmune(GameplayConfig.Instance.respawnImmunityTime);
        }
        onRevive?.Invoke();
    }

    /// <summary>Like <see cref="Revive"/>, but without a period of immunity.</summary>
    public void ReviveKilledZombie()
    {
        Restore();
        onRevive?.Invoke();
    }

    private void Restore()
    {
        _value = _maxValue;
        ImpactDealer = ImpactDealer.empty;
        DealtDamageTiming = 0;
        IsDead = false;
    }

    public override int GetSyncPartsCount() => 2;

    protected override void Capture(SyncHealthMessage live)
    {
        live.maxValue = _maxValue;
        live.value = _value;
        live.impactDealer = ImpactDealer;
    }

    protected override void Show(SyncHealthMessage from, SyncHealthMessage to, float t)
    {
        if (IsDead && to.value != 0)
            Revive();
        SetMaxValue(to.maxValue);
        SetValue(to.value, to.impactDealer, true);
    }

    public struct DeathInfo
    {
        public ImpactDealer damageDealer;

        /// <summary>All characters who ever damaged the object, with the battle time of their last hit.</summary>
        public Dictionary<Character, int> assists;
    }

    public struct ChangeInfo
    {
        public bool increased;

        /// <summary>The lost health; negative for healing.</summary>
        public int delta;
        public float percent;
        public ImpactDealer impactDealer;
    }

    public sealed class SyncHealthMessage() : AbstractSyncMessage(43)
    {
        public int maxValue;
        public int value;
        public ImpactDealer impactDealer;

        public override void List(Fields f)
        {
            if (f.Part(0))
                f.Int(ref maxValue, 0, MAX_VALUE);
            f.Part(1, isAlwaysSent: true);
            f.Int(ref value, 0, MAX_VALUE);
            impactDealer.List(f);
        }
    }
}
