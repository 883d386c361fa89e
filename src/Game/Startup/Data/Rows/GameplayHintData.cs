namespace Game;

/// <summary>A gameplay hint shown during matchmaking.</summary>
public sealed class GameplayHintData
{
    public string name = "";
    public string description = "";
    public Sprite? portrait;
}
