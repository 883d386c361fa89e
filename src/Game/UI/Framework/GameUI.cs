namespace Game;

/// <summary>The newer screens, the battle's among them.</summary>
public sealed partial class GameUI : Singleton<GameUI>
{
    [Pending("prepares the battle's screens")]
    public void InitBattle() { }

    [Pending("ends the battle's screens")]
    public void UnInitBattle() { }

    [Pending("shows what happened in the match")]
    public void ShowGameModeNotification(GameModeNotificationMessage message) { }
}
