using Game.AI;
using KNet;

namespace Game;

/// <summary>Base class for the rules of a game mode. On the same object as the battle manager.</summary>
public abstract partial class AbstractGameLogic : Component
{
    // Remaining milliseconds at which the final warning is sent.
    private const int FinalCountdown = 4000;

    [Flags]
    private enum Notifications
    {
        None = 0,
        Time30 = 1,
        Time20 = 2,
        Time10 = 4,
        TimeFinal = 8,
        Score25 = 16,
    }

    /// <summary>In seconds.</summary>
    [Authored]
    protected int _gameDuration = 90;

    /// <summary>Maximum overtime in seconds for modes with points.</summary>
    [Authored]
    private int _overtimeLimit = 600;

    private Notifications _notifications;

    public int GameDuration => _gameDuration;
    public int OvertimeLimit => _overtimeLimit;

    /// <summary>Coordinates the bots; null if the mode doesn't need that.</summary>
    public AiManager? AIManager { get; private set; }

    public void SetAIManager(AiManager? manager) => AIManager = manager;

    protected static int Now => NetworkEnviroment.TimeManager.CurrentTime;

    protected static BattleManager Battle => BattleManager.Instance;

    /// <summary>-1 for a mode without a winning score.</summary>
    public virtual int WinningScore => -1;

    /// <summary>The number of points before the winning score at which the warning is sent.</summary>
    public virtual int WarningScore => -1;

    /// <summary>Lets the mode change the score of a bot's action.</summary>
    public virtual float ModifyActionScore(AIContext context, AIAction.Type action, float value) => value;

    public virtual bool ShouldBotsShootZombies => true;

    /// <summary>Returns NONE while there is no winner.</summary>
    public abstract TeamId GetWinner(List<BattleManager.Player> players);

    /// <summary>In milliseconds.</summary>
    public abstract int GetRemainingTime();

    public abstract void UpdateAIObjective(AIContext context);

    protected virtual void UpdateBattleState(float timeDelta) { }

    public virtual void FinishBattle() { }

    public abstract LevelData.MissionType GetExpectedMissionType();

    public virtual void InitWorldObjects() { }

    public virtual bool CanEnterVehicleWhileHoldingPickable => true;

    public virtual bool CanPickPickableWhileInVehicle(Character character) => true;

    public virtual void OnPlayerDeath(
        BattleManager.Player player,
        Character? killer,
        BattleManager.Player? killerPlayer
    ) => Logger.LogError(UnhandledDeath);

    protected string UnhandledDeath =>
        $"Unhandled OnPlayerDeath for game mode {GetType().Name} or base.OnPlayerDeath called in this game logic class";

    /// <summary>Called once, shortly after the start.</summary>
    public virtual void NotifyPlayers() { }

    public bool CanEnterControllableWhileHoldingPickable(Character character) =>
        !character.battleLogic.sync.isHoldingPickableObject || CanEnterVehicleWhileHoldingPickable;

    /// <summary>Called every frame on the server or offline, until the end.</summary>
    public void UpdateState(float timeDelta)
    {
        if (!Battle.IsGameFinished)
            UpdateBattleState(timeDelta);
        UpdateNotifications();
        AIManager?.Update();
    }

    /// <summary>
    /// The winning score ends the match at once; when time is up, the higher score wins. A tie extends the match by
    /// its full duration, after which GANG wins.
    /// </summary>
    protected TeamId DefaultGetWinnerByScore(int scoreToWin)
    {
        int gang = Battle.GangScore,
            swat = Battle.SwatScore,
            duration = _gameDuration * 1000;
        if (gang == swat)
            return Now <= 2 * duration ? TeamId.NONE : TeamId.GANG;
        if (Math.Max(gang, swat) < scoreToWin && Now <= duration)
            return TeamId.NONE;
        return gang > swat ? TeamId.GANG : TeamId.SWAT;
    }

    /// <summary>
    /// Where the teams' scores stop: at the winning score, and nowhere once both teams have it. Otherwise neither could
    /// take the lead any more.
    /// </summary>
    /// <returns>-1 for no limit.</returns>
    protected static int GetScoreLimit(int scoreToWin) =>
        Math.Min(Battle.GangScore, Battle.SwatScore) >= scoreToWin ? -1 : scoreToWin;

    /// <summary>Gives score to the killer and the killer's team for an enemy killed.</summary>
    protected static void ScoreKill(
        BattleManager.Player player,
        BattleManager.Player? killerPlayer,
        int score,
        int upperBound
    )
    {
        if (killerPlayer == null || killerPlayer.teamId == player.teamId)
            return;
        killerPlayer.Score += score;
        Battle.AddScore(killerPlayer.teamId, score, upperBound);
    }

    /// <summary>The mode's state for this bot, created on first use.</summary>
    protected static T GetObjective<T>(AIContext context)
        where T : class, new()
    {
        if (context.objectiveContext is not T objective)
            context.objectiveContext = objective = new();
        return objective;
    }

    /// <summary>Milliseconds until the regular time ends; negative in overtime.</summary>
    protected int GetRegularTimeLeft() => _gameDuration * 1000 - Now;

    private void UpdateNotifications()
    {
        if (Battle.TutorialState != TutorialState.None)
            return;
        int margin = WinningScore - WarningScore;
        if (
            margin >= 1
            && Math.Max(Battle.GangScore, Battle.SwatScore) >= margin
            && Once(Notifications.Score25)
        )
        {
            // After the score warning, the 30-second warning is skipped.
            _notifications |= Notifications.Time30;
            TeamId leader = Battle.GangScore >= margin ? TeamId.GANG : TeamId.SWAT;
            Battle.SendGameModeNotification(
                EGameModeNotification.ScoreReached,
                leader,
                "",
                $"{WarningScore}"
            );
        }
        int left = GetRemainingTime();
        WarnAt(left, 30, Notifications.Time30);
        if ((_notifications & Notifications.Score25) == 0)
        {
            WarnAt(left, 20, Notifications.Time20);
            WarnAt(left, 10, Notifications.Time10);
        }
        if (left <= FinalCountdown && Once(Notifications.TimeFinal))
            Battle.SendGameModeNotification(EGameModeNotification.FinalCountdown);
    }

    private void WarnAt(int left, int seconds, Notifications which)
    {
        if (left <= (seconds + 1) * 1000 && Once(which))
            Battle.SendGameModeNotification(EGameModeNotification.MatchEnding, TeamId.GANG, "", $"{seconds}");
    }

    private bool Once(Notifications which)
    {
        if ((_notifications & which) != 0)
            return false;
        _notifications |= which;
        return true;
    }
}
