namespace Game;

/// <summary>Switches something on at its time.</summary>
public sealed class EnableObjectByTime : TimedProp
{
    [Authored]
    private SceneObject _object = null!;

    protected override void Begin() => _object.IsActive = true;
}
