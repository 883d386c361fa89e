using KNet;

namespace Game;

/// <summary>Replicates the effective buff of each family.</summary>
public sealed class SyncCharacterBuffsComponent
    : SyncComponent<SyncCharacterBuffsComponent.SyncCharacterBuffsMessage>
{
    private Character _syncable = null!;

    protected override void OnAwaked() => _syncable = Object.Get<Character>()!;

    protected override void Capture(SyncCharacterBuffsMessage live)
    {
        for (int i = 0; i < live.buffs.Length; i++)
            live.buffs[i] = _syncable.buffLogic.GetBuff((BuffData.Family)i) is { } buff
                ? Describe(buff)
                : default;
    }

    /// <summary>
    /// Clients look the buff up in the catalogue, but abilities can change its duration. The start time is therefore
    /// shifted so that the buff ends at the right time with the catalogue's duration.
    /// </summary>
    private static SyncCharacterBuffsMessage.Buff Describe(CharacterLogic.BuffsLogic.Buff buff)
    {
        if (AbilitiesConfig.Instance.GetBuff(buff.data.id) is not { } row)
            return default;
        float surplus = buff.data.duration - row.duration;
        return new()
        {
            id = row.id,
            applyTime = NetworkEnviroment.TimeManager.ConvertToGameTime(buff.applyTime, surplus),
        };
    }

    protected override void Show(SyncCharacterBuffsMessage from, SyncCharacterBuffsMessage to, float t)
    {
        _syncable.buffLogic.Clear();
        foreach (SyncCharacterBuffsMessage.Buff buff in to.buffs)
            if (buff.id.value != 0)
                _syncable.buffLogic.ApplyBuff(buff.id, buff.applyTime, ImpactDealer.empty);
    }

    public sealed class SyncCharacterBuffsMessage() : AbstractSyncMessage(GameMessageType.SyncCharacterBuffs)
    {
        public struct Buff
        {
            public BuffId id;
            public int applyTime;
        }

        public readonly Buff[] buffs = new Buff[(int)BuffData.Family.Count];

        public override void List(Fields f)
        {
            foreach (ref Buff buff in buffs.AsSpan())
            {
                bool isNone = buff.id.value == 0;
                if (f.Bool(ref isNone))
                    buff = default;
                else
                {
                    f.Id(ref buff.id);
                    f.Time(ref buff.applyTime);
                }
            }
        }
    }
}
