using KNet;

namespace Game;

public abstract partial class AbstractAbility
{
    public SyncData syncData;

    /// <summary>The ability's catalogue id.</summary>
    public int Id { get; protected set; }

    public struct SyncData : IRecord
    {
        public bool isActive;

        [Pending("lists its fields")]
        public readonly void List(Fields f) { }
    }
}
