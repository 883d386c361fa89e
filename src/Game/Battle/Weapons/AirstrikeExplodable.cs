namespace Game;

/// <summary>An explosion that is part of a level and started by an event of the scene.</summary>
public sealed class AirstrikeExplodable : Explodable
{
    protected override void OnWake() => Init();
}
