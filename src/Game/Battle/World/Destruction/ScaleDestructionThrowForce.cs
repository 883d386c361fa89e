namespace Game;

/// <summary>Scales the force with which this part is thrown.</summary>
public sealed class ScaleDestructionThrowForce : Component
{
    [Authored]
    public float ThrowForceScale = 1;
}
