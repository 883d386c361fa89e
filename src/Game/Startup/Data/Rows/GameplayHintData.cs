namespace Game;

/// <summary>A hint card of the matchmaking screen.</summary>
public sealed class GameplayHintData
{
    public string name = "";
    public string description = "";
    public Sprite? portrait;
}
