using Game;

namespace Utils;

public sealed partial class AnalyticsManager
{
    /// <summary>The connection to the battle was lost.</summary>
    public bool BattleDisconnected { get; set; }

    [Pending("counts the latency in milliseconds")]
    public void SetLatency(float latency) { }

    [Pending("reports the event")]
    public void RoundOfflineStarted(string levelSceneName, LevelData.MissionType missionType) { }

    [Pending("reports the event")]
    public void RoundOfflineFinished() { }

    [Pending("counts a kill and reports first ones")]
    public void TrackKillInBattle(DamageType damage, WeaponClass weapon, bool isVictimBot, bool isOffline) { }

    [Pending("counts a death")]
    public void TrackDeathInBattle() { }

    [Pending("counts an assist")]
    public void TrackAssistInBattle() { }

    [Pending("counts an ability and reports the first one")]
    public void TrackUseAbilityInBattle(bool isOnline) { }

    [Pending("reports the event")]
    public void TrackBattleAttributes(int measurement, int remainingMs, bool isOnline) { }
}
