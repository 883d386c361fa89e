using static Game.LevelData;

namespace Game.UI.GameScreenComponents;

/// <summary>Texts that explain how a match ends.</summary>
public static class MatchRules
{
    /// <summary>The score that ends a match early; 0 for modes without score.</summary>
    public static int GetWinningScore(MissionType mode)
    {
        GameplayConfig config = GameplayConfig.Instance;
        // Without a default case, the build fails for a mode that isn't listed. docs/design.md names the other places
        // that a new mode needs.
        return mode switch
        {
            MissionType.Deathmatch => config.deathmatchSettings.winScoreValue,
            MissionType.CaptureTheFlag => config.captureTheFlagSettings.winScoreValue,
            MissionType.Scavenging => config.scavengingSettings.winScoreValue,
            MissionType.Domination => config.dominationSettings.winScoreValue,
            MissionType.ZoneControl => config.zoneControlSettings.winScoreValue,
            MissionType.Tutorial
            or MissionType.Control
            or MissionType.Assault
            or MissionType.Delivery
            or MissionType.CapturePoints => 0,
        };
    }

    /// <summary>
    /// The reason for a match's result from a team's perspective. Empty in a tutorial, or if nobody has won.
    /// </summary>
    public static string GetVerdict(BattleManager battle, TeamId team) =>
        battle.WinnerTeam == TeamId.NONE || GetReason(battle) is not { } reason
            ? ""
            : TextsManager.GetTextFormat(
                $"verdict_{reason}_{(battle.WinnerTeam == team ? "won" : "lost")}",
                GetWinningScore(battle.MissionType)
            );

    private static string? GetReason(BattleManager battle)
    {
        int? timeLeft = 1000 * battle.GameLogic.OrNull()?.GameDuration - battle.FinishTime;
        // A client's clock is a little behind the server's.
        bool isTimeUp = timeLeft <= 1000 * Timer.OvertimeDelay,
            isOvertime = timeLeft < -1000 * Timer.OvertimeDelay;
        (int gang, int swat) = (battle.GangScore, battle.SwatScore);
        return battle.MissionType switch
        {
            MissionType.Assault => isTimeUp ? "office_time" : "office",
            MissionType.Delivery => isTimeUp ? "float_time" : "float",
            MissionType.Control or MissionType.CapturePoints => battle.WinnerTeam == TeamId.GANG
                ? "attack"
                : "defence",
            var mode when !Score.IsCounted(mode) || gang == swat => null,
            var mode when Math.Min(gang, swat) >= GetWinningScore(mode) => "tie",
            var mode when Math.Max(gang, swat) >= GetWinningScore(mode) => "score",
            _ when isOvertime => "tie",
            _ => isTimeUp ? "score_time" : null,
        };
    }
}
