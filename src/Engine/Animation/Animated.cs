namespace Engine;

/// <summary>A component that the engine animates after the coroutines and before <c>OnLateFrame</c>.</summary>
public abstract class Animated : Component
{
    /// <summary>Advances with the physics steps instead of the frames.</summary>
    [Authored]
    public bool RunsInSteps { get; set; }

    /// <summary>Advances by some seconds of game time at once.</summary>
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
