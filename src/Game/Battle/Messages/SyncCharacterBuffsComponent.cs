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
                ? new() { id = buff.id, applyTime = buff.applyTime }
                : default;
    }

    // Whoever follows rebuilds the buffs from the table: an ability's own arrive as its row of that number.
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
