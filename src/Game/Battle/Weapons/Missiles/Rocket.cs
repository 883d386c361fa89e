namespace Game;

/// <summary>A missile that flies by its own force.</summary>
public sealed class Rocket : AbstractMissile
{
    [Pending("flies where it looks")]
    public void UseDirectionFromObject() { }
}
