using KNet;

namespace Game;

/// <summary>The buff that counts in each family.</summary>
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
    /// Clients rebuild the buff from its row in the table. An ability may give it another length than the row has, so it
    /// is sent as if it had begun when a buff of the row's length must begin to end with it.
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
