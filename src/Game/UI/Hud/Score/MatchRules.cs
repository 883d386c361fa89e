using static Game.LevelData;

namespace Game.UI.GameScreenComponents;

/// <summary>What ends a match, in the player's words.</summary>
public static class MatchRules
{
    /// <summary>Points that end the match before its time; 0 in a mode that counts none.</summary>
    public static int GetWinningScore(MissionType mode)
    {
        GameplayConfig config = GameplayConfig.Instance;
        return mode switch
        {
            MissionType.Deathmatch => config.deathmatchSettings.winScoreValue,
            MissionType.CaptureTheFlag => config.captureTheFlagSettings.winScoreValue,
            MissionType.Scavenging => config.scavengingSettings.winScoreValue,
            MissionType.Domination => config.dominationSettings.winScoreValue,
            MissionType.ZoneControl => config.zoneControlSettings.winScoreValue,
            _ => 0,
        };
    }

    /// <summary>Why a finished match went as it did for a team. Empty if nobody has won, or in a tutorial.</summary>
    public static string GetVerdict(BattleManager battle, TeamId team) =>
        battle.WinnerTeam == TeamId.NONE || GetReason(battle) is not { } reason
            ? ""
            : TextsManager.GetTextFormat(
                $"verdict_{reason}_{(battle.WinnerTeam == team ? "won" : "lost")}",
                GetWinningScore(battle.MissionType)
            );

    private static string? GetReason(BattleManager battle)
    {
        bool isTimeUp = battle.FinishTime >= 1000 * battle.GameLogic.OrNull()?.GameDuration;
        int best = Math.Max(battle.GangScore, battle.SwatScore);
        return battle.MissionType switch
        {
            MissionType.Assault => isTimeUp ? "office_time" : "office",
            MissionType.Delivery => isTimeUp ? "float_time" : "float",
            MissionType.Control or MissionType.CapturePoints => battle.WinnerTeam == TeamId.GANG
                ? "attack"
                : "defence",
            var mode when !Score.IsCounted(mode) || battle.GangScore == battle.SwatScore => null,
            var mode when best >= GetWinningScore(mode) => "score",
            _ => isTimeUp ? "score_time" : null,
        };
    }
}
