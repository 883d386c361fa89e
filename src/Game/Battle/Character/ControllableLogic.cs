using KNet;

namespace Game.CharacterLogic;

/// <summary>The character's seat in a vehicle or at a mounted gun.</summary>
public sealed class ControllableLogic : AbstractLogic
{
    public SyncData sync;

    public struct SyncData : IRecord
    {
        public bool canEnter;
        public bool altEntrances;
        public bool isInside;

        /// <summary>None on foot.</summary>
        public Controllable? controllable;

        /// <summary>What it sits in; 0 on foot.</summary>
        public readonly ControllableType Type => controllable.OrNull()?.Type ?? default;

        [Pending("lists its fields")]
        public readonly void List(Fields f) { }
    }
}
