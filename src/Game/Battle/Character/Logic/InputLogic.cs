namespace Game.CharacterLogic;

/// <summary>Turns movement and action records into facing and actions, in one fixed order.</summary>
public sealed class InputLogic : AbstractLogic
{
    /// <summary>Raised when the character acts by input.</summary>
    public event Action? makeInputAction;

    [Authored]
    private float _directionSpeed = 10;

    [Authored]
    private float _turnIntensity = 0.1f;

    [Authored]
    private float _turnDamp = 0.95f;

    /// <summary>The last applied movement record.</summary>
    public PlayerInput input;

    /// <summary>The facing asked for, in degrees.</summary>
    public float Direction { get; set; }
    public float DirectionInControllable { get; set; }
    public float DirectionSpeed => _directionSpeed;

    [Pending("turns by the camera stick, drives, aims a mounted gun")]
    public void ModifyInput(
        ref PlayerInput record,
        UI.GameScreenComponents.ScreenJoystick? cameraStick = null
    ) { }

    [Pending("takes a movement record")]
    public void ApplyInput(PlayerInput record) { }

    [Pending("carries out the pressed actions")]
    public void ApplyActionInput(PlayerActionInput record) { }

    [Pending("uses an ability if nothing forbids it")]
    public void TryUseAbility(AbstractAbility ability, AbstractAbility? other) { }

    [Pending("whether input may use an ability now")]
    public static bool IsInputCanUseAbility(
        Character character,
        AbstractAbility? ability,
        AbstractAbility? other
    ) => false;

    [Pending("whether an ability of exactly this type runs")]
    public bool DoesCharacterHasActiveAbilityOfType(Type type) => false;
}
