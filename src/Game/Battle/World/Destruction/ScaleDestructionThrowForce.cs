namespace Game;

/// <summary>How far this part flies when the whole breaks.</summary>
public sealed class ScaleDestructionThrowForce : Component
{
    [Authored]
    public float ThrowForceScale = 1;
}
