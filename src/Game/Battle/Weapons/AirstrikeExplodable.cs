namespace Game;

/// <summary>An explosion placed in a level and triggered by a scene event.</summary>
public sealed class AirstrikeExplodable : Explodable
{
    protected override void OnWake() => Init();
}
