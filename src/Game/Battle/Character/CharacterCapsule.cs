namespace Game;

/// <summary>A capsule that follows the mover's size and tells what it overlaps.</summary>
public sealed class CharacterCapsule : FastBehaviour
{
    [Authored]
    private Mover _reference = null!;

    [Authored]
    private bool _serverOnly;

    [Authored]
    private bool _triggerEnterEvent;

    [Authored]
    private bool _triggerStayEvent;

    [Authored]
    private bool _updateHeight;

    [Authored]
    private bool _updateRadius;

    [Authored]
    private float _updateEpsilon = 0.01f;
    private ColliderMaterial? _material;
    private Capsule _capsule = null!;

    public event Action<Collider>? onOverlapEnter;
    public event Action<Collider>? onOverlapStay;
    public event Action<Collider>? onOverlapExit;

    public ColliderMaterial? Material => _material;
    public Capsule Capsule => _capsule;
}
