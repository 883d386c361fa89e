/// <summary>Moves a sound source forward, away from its parent, up to a maximum distance.</summary>
public sealed class MoveSoundObject : Component
{
    [Authored]
    public float speed;

    [Authored]
    public float distance;

    protected override void OnEnabled()
    {
        if (Object.Parent.Exists())
            Object.Position = Object.Parent.Position;
    }

    protected override void OnFrame()
    {
        if (Object.Position.Z - (Object.Parent.OrNull()?.Position.Z ?? 0) < distance)
            Object.Position += Object.Forward * (speed * Clock.Delta);
    }
}
