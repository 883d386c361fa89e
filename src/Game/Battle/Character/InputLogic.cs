namespace Game.CharacterLogic;

/// <summary>Takes the input records that drive the character.</summary>
public sealed class InputLogic : AbstractLogic
{
    public PlayerInput input;

    /// <summary>The facing asked for, in degrees.</summary>
    public float Direction { get; set; }

    [Pending("shapes a record before it is applied: turning, driving, recorded input")]
    public void ModifyInput(ref PlayerInput input, object? cameraStick = null) { }

    [Pending("takes one frame's movement")]
    public void ApplyInput(PlayerInput input) => this.input = input;

    [Pending("acts on pressed buttons")]
    public void ApplyActionInput(PlayerActionInput input) { }
}
