namespace Engine;

/// <summary>A component that the engine moves after tasks and before the late hooks.</summary>
public abstract class Animated : Component
{
    /// <summary>Moves with the physics steps instead of the frames.</summary>
    [Authored]
    public bool RunsInSteps { get; set; }

    /// <summary>Moves on by some game seconds, as if they passed now.</summary>
    public abstract void Advance(float seconds);

    protected override void OnEnabled() => Animation.Add(this);

    internal void AdvanceSafely(float seconds)
    {
        try
        {
            Advance(seconds);
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }
}
