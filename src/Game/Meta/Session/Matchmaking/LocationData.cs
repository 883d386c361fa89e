namespace Game;

/// <summary>A place, for who waits for a match.</summary>
public sealed class LocationData
{
    public string name = "";
    public string description = "";
    public Sprite? portrait;
}
