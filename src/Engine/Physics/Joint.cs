namespace Engine;

/// <summary>Holds the nearest body on its object or above to another one, or to a place in the world.</summary>
public abstract class Joint : Component
{
    /// <summary>The other body; none means the world.</summary>
    [Authored]
    public Body? Other { get; set; }

    /// <summary>The force in newtons that destroys this joint.</summary>
    [Authored]
    public float BreakForce { get; set; } = float.PositiveInfinity;

    internal override bool GoesFirst => true;
}
