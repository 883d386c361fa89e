using Game.AI;

namespace Game;

/// <summary>
/// Rules of the scripted tutorial battle: without time limit or score, it ends when the script says so.
/// </summary>
public sealed class TutorialGameLogic : AbstractGameLogic
{
    /// <summary>Milliseconds of battle time between the last step of the script and the end.</summary>
    private const int FinishDelay = 1000;

    // Set in the initializer, because other components read it when they wake up.
    private TutorialState _state = TutorialState.Start;
    private int _tutorialFinishTime = -1;

    public TutorialState State
    {
        get => _state;
        set
        {
            AnalyticsManager.Instance.TutorialChangeState(_state, value);
            _state = value;
        }
    }

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.Tutorial;

    public override int GetRemainingTime() => 0;

    public override void UpdateAIObjective(AIContext context) { }

    public override void OnPlayerDeath(
        BattleManager.Player player,
        Character? killer,
        BattleManager.Player? killerPlayer
    ) { }

    protected override void OnWake()
    {
        DevToDevManager.DebugBlackScreen2("Event 7.a.2: Tutorial scene loaded");
        AnalyticsManager.Instance.TutorialChangeState(TutorialState.None, _state);
    }

    /// <summary>Called when the battle starts.</summary>
    public void Init()
    {
        if (UIManager.Instance.Exists())
        {
            ClearHud(UIManager.Instance);
            UIManager.Instance.HideDialogMessage();
        }
        DevToDevManager.Instance.SystemTutorialStep(-1);
        AmplitudeManager.Instance.EventTutorialStart();
        AnalyticsManager.AddMetric(OstrelManager.Metric.TutorialLocationStart);
        DevToDevManager.DebugBlackScreen2("Event 7.a.3: Sent Ostrel metric TutorialLocationStart");
        AppMetricaManager.Instance.AddMetric("TutorialStart");
    }

    /// <summary>Hides all HUD elements and removes all highlights.</summary>
    internal static void ClearHud(UIManager screens)
    {
        screens.TutorialHudMask = screens.TutorialRestrictedHud = HudElement.None;
        screens.ShowIndicator = false;
    }

    /// <summary>The game is paused while the player is asked to press a button.</summary>
    protected override void UpdateBattleState(float timeDelta) =>
        Clock.Scale = UIManager.Instance is { IsHudRestricted: true } ? 0 : 1;

    // Resumes time, in case the last step paused the game.
    public override void FinishBattle() => Clock.Scale = 1;

    protected override void OnDestroyed()
    {
        if (UIManager.Instance.Exists())
            ClearHud(UIManager.Instance);
    }

    public override TeamId GetWinner(List<BattleManager.Player> players)
    {
        if (Battle.LocalCharacter is { IsDead: true })
        {
            AppMetricaManager.Instance.AddMetric("TutorialDeath");
            return TeamId.SWAT;
        }
        if (_state != TutorialState.Finish)
            return TeamId.NONE;
        if (_tutorialFinishTime < 0)
            _tutorialFinishTime = Now + FinishDelay;
        return Now <= _tutorialFinishTime
            ? TeamId.NONE
            : players.Find(player => !player.isBot)?.teamId ?? TeamId.GANG;
    }
}
