namespace Game;

/// <summary>The newer screens, the battle's among them.</summary>
public sealed partial class GameUI : Singleton<GameUI>
{
    /// <summary>The screen opened last.</summary>
    [Pending("written when a screen opens")]
    public static UIScreens CurrentScreenType { get; private set; }

    [Pending("prepares the battle's screens")]
    public void InitBattle() { }

    [Pending("ends the battle's screens")]
    public void UnInitBattle() { }

    [Pending("shows what happened in the match")]
    public void ShowGameModeNotification(GameModeNotificationMessage message) { }
}
