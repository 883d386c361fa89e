namespace Game.AI;

/// <summary>Coordinates the bots of a mode.</summary>
public abstract class AiManager
{
    [Pending("runs the coordinator's logic a few times a second")]
    public void Update() { }
}
