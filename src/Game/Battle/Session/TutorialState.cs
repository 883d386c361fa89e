namespace Game;

public enum TutorialState
{
    /// <summary>No tutorial runs.</summary>
    None,
    Start,
    Finish,
}
