namespace Game;

/// <summary>Orbits a target and looks at it.</summary>
public sealed class CameraOrbit : Component
{
    [Authored]
    public SceneObject target = null!;

    /// <summary>In metres per second.</summary>
    [Authored]
    public float speed;

    protected override void OnFrame()
    {
        Object.Position += Object.Right * (speed * Clock.Delta);
        Object.LookAt(target.Position);
    }
}
