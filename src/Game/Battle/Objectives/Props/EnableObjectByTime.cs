namespace Game;

/// <summary>Activates an object at a set time.</summary>
public sealed class EnableObjectByTime : TimedProp
{
    [Authored]
    private SceneObject _object = null!;

    protected override void Begin() => _object.IsActive = true;
}
