using KNet;

namespace Game.CharacterLogic;

/// <summary>Entering, sitting in and leaving vehicles and mounted guns.</summary>
public sealed class ControllableLogic : AbstractLogic
{
    public SyncData sync;

    [Authored]
    private CharacterCapsule _outerCapsule = null!;

    [Authored]
    private float _unableToEnterAfterExitTime = 2;

    /// <summary>The one just left.</summary>
    public Controllable? PreviousControllable { get; private set; }

    [Pending("enters what stands beside the character")]
    public void EnterControllable() { }

    [Pending("enters by the other door")]
    public void EnterAlternativeControllable() { }

    [Pending("changes seats")]
    public void UseControllableEntrance(ControllableEntrance entrance) { }

    [Pending("starts to enter")]
    public void EnterToControllable(Controllable controllable, ControllableEntrance entrance) { }

    [Pending("starts to leave")]
    public void ExitFromControllable(bool shouldExitFast) { }

    [Pending("the animation has seated the character")]
    public void OnEnterFinish() { }

    [Pending("the animation has let the character out")]
    public void OnExitFinish() { }

    public struct SyncData : IRecord
    {
        public bool canEnter;
        public bool altEntrances;
        public bool isInside;
        public Controllable? controllable;

        /// <summary>What it sits in; 0 on foot.</summary>
        public readonly ControllableType Type => controllable.OrNull()?.Type ?? default;

        [Pending("its fields in wire order")]
        public void List(Fields f) { }
    }
}
