namespace Game;

// What the battle asks of the match session, which drives its clock, world and update before all else.
[HookOrder(-100)]
public sealed partial class ClientManager
{
    /// <summary>Seconds left to choose a preset after a death.</summary>
    public float SelectPresetTime { get; set; }

    /// <param name="time">Battle time of the message.</param>
    public readonly record struct SelectPresetData(
        SelectPresetMessage.KillerData killerData,
        int time,
        int activePresetIndex,
        bool[] isPresetBlocked
    );

    [Pending("starts a match against bots")]
    public void EnterOfflineMatch(LevelId levelId, TeamId team, bool isSceneLoaded) { }

    [Pending("leaves the match and begins the tutorial again")]
    public void RestartTutorial(TeamId team) { }
}
