namespace Game;

/// <summary>Stores whether the player has entered and left a volume. Actions in the level read it.</summary>
public sealed class TutorialTriggerZone : Component
{
    public bool IsEntered { get; set; }
    public bool IsExited { get; set; }

    protected override void OnTriggerEnter(Collider other) => IsEntered |= IsPlayer(other);

    protected override void OnTriggerExit(Collider other) => IsExited |= IsPlayer(other);

    private static bool IsPlayer(Collider other) =>
        other.Object.Parent?.Get<Character>() is { battleLogic.isLocal: true };
}
