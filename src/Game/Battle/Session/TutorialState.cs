namespace Game;

public enum TutorialState
{
    /// <summary>No tutorial is running.</summary>
    None,
    Start,
    Finish,
}
