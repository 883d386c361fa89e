namespace Game;

/// <summary>An explosion that stands ready in a level, for an event of the scene to set off.</summary>
public sealed class AirstrikeExplodable : Explodable
{
    protected override void OnWake() => Init();
}
