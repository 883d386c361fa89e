namespace Game;

/// <summary>A location shown during matchmaking.</summary>
public sealed class LocationData
{
    public string name = "";
    public string description = "";
    public Sprite? portrait;
}
