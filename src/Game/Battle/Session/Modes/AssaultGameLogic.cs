using Game.AI;

namespace Game;

/// <summary>
/// Two bunkers: the team whose bunker is destroyed first loses, otherwise the one with the more damaged bunker.
/// </summary>
public sealed class AssaultGameLogic : AbstractGameLogic
{
    public BunkerObject[] Bunkers = [];

    protected override void OnWake()
    {
        Bunkers = Utils.SceneObjectUtils.FindAllObjects<BunkerObject>();
        if (Bunkers.Length == 0)
            Logger.LogError("Assault game logic error: no Bunker Objects found!");
        if (Bunkers.Length <= 1)
            Logger.LogError(
                "Assault game logic error: not enough Bunker Objects found! At least two bunkers required!"
            );
    }

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.Assault;

    public override int GetRemainingTime() => GetRegularTimeLeft();

    public override TeamId GetWinner(List<BattleManager.Player> players) =>
        GetRegularTimeLeft() >= 0 && (Bunkers.Length == 0 || Array.Exists(Bunkers, b => !b.IsDestroyed))
            ? GetWinnerByFirstDestroyedBunker()
            : GetWinnerByMostDamageDone();

    public TeamId GetWinnerByFirstDestroyedBunker()
    {
        foreach (BunkerObject bunker in Bunkers)
            if (bunker.IsDestroyed && bunker.Team is TeamId.GANG or TeamId.SWAT)
                return bunker.Team == TeamId.GANG ? TeamId.SWAT : TeamId.GANG;
        return TeamId.NONE;
    }

    public TeamId GetWinnerByMostDamageDone()
    {
        int gang = 0,
            swat = 0;
        foreach (BunkerObject bunker in Bunkers)
            if (bunker.Team == TeamId.GANG)
                gang += bunker.GetDamageReceived();
            else if (bunker.Team == TeamId.SWAT)
                swat += bunker.GetDamageReceived();
        return gang > swat ? TeamId.SWAT : TeamId.GANG;
    }

    /// <summary>Kills don't give score in this mode.</summary>
    public override void OnPlayerDeath(
        BattleManager.Player player,
        Character? killer,
        BattleManager.Player? killerPlayer
    ) { }

    public override void UpdateAIObjective(AIContext context) =>
        GetObjective<BunkerObjectiveContext>(context).UpdateAIObjective(context, this);
}
