using Game.AI;

namespace Game;

/// <summary>Each team has a flag, which the other team has to bring to its own base.</summary>
public sealed class CaptureTheFlagGameLogic : AbstractGameLogic
{
    private FlagDropoffZone[] _bases = [];

    private static CaptureTheFlagSettings Settings => GameplayConfig.Instance.captureTheFlagSettings;

    protected override void OnWake()
    {
        List<FlagItem> flags = [];
        Scenes.FindAll(flags);
        foreach (FlagItem flag in flags)
            flag.SetRespawnDelay(Settings.flagRespawnDelay);
        List<FlagDropoffZone> bases = [];
        Scenes.FindAll(bases);
        _bases = [.. bases];
    }

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.CaptureTheFlag;

    public override TeamId GetWinner(List<BattleManager.Player> players) =>
        DefaultGetWinnerByScore(Settings.winScoreValue);

    public override int GetRemainingTime() => Math.Max(0, GetRegularTimeLeft());

    public override void OnPlayerDeath(
        BattleManager.Player player,
        Character? killer,
        BattleManager.Player? killerPlayer
    ) => ScoreKill(player, killerPlayer, Settings.scorePerKill, -1);

    /// <summary>The base to which a team brings flags.</summary>
    public Vector3? GetBase(TeamId team) =>
        Array.Find(_bases, zone => zone.Exists() && zone.syncData.team == team)?.Object.Position;

    public override void UpdateAIObjective(AIContext context) =>
        GetObjective<FlagObjectiveContext>(context).UpdateAIObjective(context, this);
}
