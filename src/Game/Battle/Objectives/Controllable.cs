namespace Game;

/// <summary>What a character can sit in or stand at: seats and mounted guns.</summary>
public abstract class Controllable : FastBehaviour
{
    [Authored]
    private ControllableType _type;

    public ControllableType Type => _type;

    /// <summary>Who sits in it.</summary>
    public Character? Character { get; protected set; }
}
