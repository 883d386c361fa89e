namespace Game;

/// <summary>A vehicle card shown during matchmaking.</summary>
public sealed class TechnicData
{
    public string name = "";
    public string details = "";
    public string description = "";
    public Sprite? portrait;
}
