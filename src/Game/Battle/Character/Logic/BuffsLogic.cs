using System.Runtime.InteropServices;
using KNet;

namespace Game.CharacterLogic;

/// <summary>The character's buffs, and their effect on his values.</summary>
public sealed class BuffsLogic : AbstractLogic
{
    public enum BuffContext
    {
        None,
        AbilityBuff,
    }

    public sealed class Buff
    {
        public BuffContext buffContext;

        /// <summary>The id of the ability that gave the buff; 0 for others.</summary>
        public int contextId;

        /// <summary>
        /// The buff's id in the catalogue. For buffs of abilities, their index in the ability plus 1.
        /// </summary>
        public BuffId id;
        public int applyTime;
        public BuffData data = null!;
        public ImpactDealer buffDealer;

        /// <summary>The battle time up to which a periodic buff has been applied.</summary>
        public int lastUpdateTime;

        internal bool IsOver(int now) => applyTime + data.duration * 1000 < now;
    }

    private readonly List<Buff>[] _buffs = NewLists();

    /// <summary>The number of shots counted for buffs that grow with each shot. They all share this counter.</summary>
    private int _shotCount;

    private static int Now => NetworkEnviroment.TimeManager.CurrentTime;

    private static List<Buff>[] NewLists()
    {
        List<Buff>[] lists = new List<Buff>[(int)BuffData.Family.Count];
        for (int i = 0; i < lists.Length; i++)
            lists[i] = [];
        return lists;
    }

    /// <summary>Gives the character a buff from the catalogue.</summary>
    public void ApplyBuff(BuffId id, int applyTime, ImpactDealer dealer) =>
        ApplyRuntimeBuff(AbilitiesConfig.Instance.GetBuff(id), id, applyTime, dealer, BuffContext.None, 0);

    /// <summary>Gives the character a buff of an ability, starting now.</summary>
    public void ApplyAbilityGeneratedBuffFromData(AbilityGeneratedBuffInfo info, ImpactDealer dealer) =>
        ApplyAbilityGeneratedBuff(info.buffData, Now, dealer, info.abilityId, info.buffIndex);

    public void ApplyAbilityGeneratedBuff(
        BuffData? data,
        int applyTime,
        ImpactDealer dealer,
        AbilityId ability,
        int index
    ) => ApplyRuntimeBuff(data, new(index + 1), applyTime, dealer, BuffContext.AbilityBuff, ability.value);

    private void ApplyRuntimeBuff(
        BuffData? data,
        BuffId id,
        int applyTime,
        in ImpactDealer dealer,
        BuffContext context,
        int contextId
    )
    {
        if (data == null || !CanReceive(data, dealer) || applyTime + data.duration * 1000 < Now)
            return;
        List<Buff> family = _buffs[(int)data.family];
        bool isRefreshed = false;
        foreach (Buff buff in family)
            if (buff.id == id && buff.buffContext == context && buff.contextId == contextId)
            {
                buff.applyTime = applyTime;
                isRefreshed = true;
            }
        if (!_c.Health.IsDead && !NetworkEnviroment.IsClient)
            PlayEffect(data, data.duration);
        if (isRefreshed)
            return;
        family.Add(
            new()
            {
                buffContext = context,
                contextId = contextId,
                id = id,
                applyTime = applyTime,
                data = data,
                buffDealer = dealer,
                lastUpdateTime = applyTime,
            }
        );
        if (AbilitiesConfig.Instance.GetBuffFamily(data.family) is { } row)
            foreach (BuffData.Family other in row.deactivatedFamilies)
                _buffs[(int)other].Clear();
    }

    private bool CanReceive(BuffData data, in ImpactDealer dealer)
    {
        TeamId team = _c.GetTeamId();
        if (team == TeamId.ZOMBIE)
            return false;
        if (_c.modificators.permanentBuffImmunity.GetValueOrDefault(data.family))
            return false;
        if (data.applyOnlyOnEnemies && dealer.character.OrNull()?.GetTeamId() == team)
            return false;
        for (int i = 0; i < _buffs.Length; i++)
            if (
                _buffs[i].Count > 0
                && AbilitiesConfig.Instance.GetBuffFamily((BuffData.Family)i) is { } row
                && Array.IndexOf(row.deactivatedFamilies, data.family) >= 0
            )
                return false;
        return true;
    }

    private void PlayEffect(BuffData data, float duration)
    {
        if (data.EffectType.value != 0)
            _c.effect.OrNull()?.Play(data.EffectType, duration, 1, default, Quaternion.Identity);
    }

    /// <summary>Removes all buffs with this id, including those of abilities.</summary>
    public void RemoveBuff(BuffId id)
    {
        foreach (List<Buff> family in _buffs)
            for (int i = family.Count - 1; i >= 0; i--)
                if (family[i].id == id)
                    RemoveBuff(family[i]);
    }

    public void RemoveBuff(Buff buff)
    {
        _buffs[(int)buff.data.family].Remove(buff);
        // Starting the effect again with a short duration makes it end.
        PlayEffect(buff.data, 0.1f);
    }

    public void Clear()
    {
        foreach (List<Buff> family in _buffs)
            family.Clear();
    }

    public override void OnDeath(Health.DeathInfo info) => Clear();

    public override void ServerUpdate(bool fullUpdate)
    {
        int now = Now;
        foreach (List<Buff> family in _buffs)
            for (int i = family.Count - 1; i >= 0; i--)
            {
                if (!family[i].IsOver(now))
                    continue;
                if (family[i].data.modificationType == BuffData.ModificationType.WeaponPercentAdd)
                    _shotCount = 0;
                family.RemoveAt(i);
            }
    }

    public bool HasBuff()
    {
        foreach (List<Buff> family in _buffs)
            if (family.Count > 0)
                return true;
        return false;
    }

    /// <summary>
    /// The active buff with the highest priority in a family. Among equals, the one that was applied first.
    /// </summary>
    public Buff? GetBuff(BuffData.Family family)
    {
        Buff? best = null;
        int now = Now;
        foreach (Buff buff in CollectionsMarshal.AsSpan(_buffs[(int)family]))
            if (!buff.IsOver(now) && (best == null || buff.data.priority > best.data.priority))
                best = buff;
        return best;
    }

    /// <summary>The first active buff with this id.</summary>
    public Buff? GetBuff(BuffId id)
    {
        int now = Now;
        foreach (List<Buff> family in _buffs)
        foreach (Buff buff in CollectionsMarshal.AsSpan(family))
            if (buff.id == id && !buff.IsOver(now))
                return buff;
        return null;
    }

    /// <summary>
    /// The active buffs that were caused by a type of damage, from the first family that contains any.
    /// </summary>
    public List<Buff>? GetBuffByDamageType(DamageType type)
    {
        int now = Now;
        foreach (List<Buff> family in _buffs)
        {
            List<Buff> found = family.FindAll(b =>
                b.buffDealer.damageType == type && b.applyTime + b.data.duration * 1000 > now
            );
            if (found.Count > 0)
                return found;
        }
        return null;
    }

    /// <summary>
    /// Applies all buffs of a type to a value. Each call has an effect: it consumes the elapsed periods of periodic
    /// buffs and counts a shot for growing ones.
    /// </summary>
    public float GetBuffedValue(float value, float maximum, BuffData.Type type, out ImpactDealer dealer)
    {
        dealer = ImpactDealer.empty;
        float product = 1;
        float sum = 0;
        float periodic = 0;
        float? set = null;
        for (int i = 0; i < _buffs.Length; i++)
        {
            if (_buffs[i].Count == 0 || GetBuff((BuffData.Family)i) is not { } buff || buff.data.type != type)
                continue;
            BuffData data = buff.data;
            dealer = buff.buffDealer;
            dealer.damageType = data.DamageType == DamageType.None ? DamageType.Buff : data.DamageType;
            switch (data.modificationType)
            {
                case BuffData.ModificationType.MultAdd:
                    product *= data.mult;
                    sum += data.add;
                    break;
                case BuffData.ModificationType.Set:
                    set = data.set;
                    break;
                case BuffData.ModificationType.WeaponPercentAdd when dealer.character.Exists():
                    if (data.maxHit > _shotCount)
                        _shotCount++;
                    set = data.percent * _shotCount;
                    break;
                case BuffData.ModificationType.PeriodicAbsoluteAdd:
                    periodic = data.periodicAbsoluteAdd * TakePeriods(buff);
                    break;
                case BuffData.ModificationType.PeriodicPercentAdd:
                    periodic = data.periodicPercentAdd * TakePeriods(buff) * maximum;
                    break;
            }
        }
        return set ?? product * (periodic + (sum + value));
    }

    private static int TakePeriods(Buff buff)
    {
        int period = (int)(buff.data.period * 1000);
        if (period == 0)
            return 0;
        int count = (Now - buff.lastUpdateTime) / period;
        buff.lastUpdateTime += count * period;
        return count;
    }

    public float GetBuffedValue(float value, float maximum, BuffData.Type type) =>
        GetBuffedValue(value, maximum, type, out _);

    public float GetAbilityBuffedMultiplier(BuffData.Type type) => GetBuffedValue(1, 10, type);
}
