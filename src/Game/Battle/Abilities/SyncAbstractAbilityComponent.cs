/*
 * Live gives the base class a reference to the ability's own syncData, so the synced record is the
 * one the ability works with, not a copy. The message lists that record's fields using the
 * ability's LogicTypesCount.
 */
using KNet;

namespace Game;

/// <summary>Replicates an ability's state: use, cooldown and charges.</summary>
public sealed class SyncAbstractAbilityComponent
    : SyncRecordComponent<
        AbstractAbility,
        SyncAbstractAbilityComponent.SyncAbstractAbilityMessage,
        AbstractAbility.SyncData
    >
{
    protected override ref AbstractAbility.SyncData Live => ref _syncable.syncData;

    public override int GetSyncPartsCount() => 3;

    public sealed class SyncAbstractAbilityMessage()
        : SyncRecordMessage<AbstractAbility.SyncData>(GameMessageType.SyncAbstractAbility)
    {
        public override void List(Fields f) =>
            data.List(f, ((SyncAbstractAbilityComponent)owner!)._syncable.LogicTypesCount);
    }
}
