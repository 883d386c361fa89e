namespace Game.CharacterLogic;

/// <summary>Moves the body: root motion, its own velocity, gravity, pushes, falls and being run over.</summary>
public sealed class ControllerLogic : AbstractLogic
{
    [Authored]
    private CharacterCapsule _outerCapsule = null!;

    [Authored]
    private CharacterCapsule _innerCapsule = null!;

    [Authored]
    private CharacterCapsule _deathCapsule = null!;

    [Authored]
    private CharacterCapsule _damageReceiverCapsule = null!;

    /// <summary>Limbs whose heights bound the mover.</summary>
    [Authored]
    private SceneObject[] _boundingLimbsY = [];

    [Authored]
    private float _controllerUpdateSizeEpsilon = 0.01f;

    [Authored]
    private float _mass = 80;

    [Authored]
    private float _drag = 3;

    [Authored]
    private float _pushForce = 1000;

    /// <summary>A body with more energy than this kills.</summary>
    [Authored]
    private float _pushEnergyThreshold = 1500;

    [Authored]
    private float _gravityThreshold;

    [Authored]
    private float _altitudeThresholdToDeath = 10;

    [Authored]
    private float _altitudeThresholdToRoll;

    public CharacterCapsule OuterCapsule => _outerCapsule;
    public CharacterCapsule InnerCapsule => _innerCapsule;
    public CharacterCapsule DeathCapsule => _deathCapsule;
    public CharacterCapsule DamagerReceiverCapsule => _damageReceiverCapsule;
    public SceneObject[] BoundingLimbsY => _boundingLimbsY;

    [Pending("pushes the body")]
    public void AddVelocity(Vector3 velocity) { }

    [Pending("whether a collider belongs to a vehicle")]
    public static bool IsVehicleCollider(Collider other) => false;

    [Pending("whether a vehicle is fast enough to kill")]
    public static bool IsFatalVehicleVelocity(Collider other) => false;
}
