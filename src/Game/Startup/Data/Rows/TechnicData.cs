namespace Game;

/// <summary>A vehicle card of the matchmaking screen.</summary>
public sealed class TechnicData
{
    public string name = "";
    public string details = "";
    public string description = "";
    public Sprite? portrait;
}
