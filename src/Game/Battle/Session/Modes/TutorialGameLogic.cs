using Game.AI;

namespace Game;

/// <summary>The rules of the scripted first battle: no clock, no score, it ends when the script says so.</summary>
public sealed class TutorialGameLogic : AbstractGameLogic
{
    /// <summary>Battle milliseconds from the last step of the script to the end.</summary>
    private const int FinishDelay = 1000;

    // From the first moment on, before anybody wakes and asks.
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

    /// <summary>The battle begins.</summary>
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

    /// <summary>Nothing shows, nothing is singled out.</summary>
    internal static void ClearHud(UIManager screens)
    {
        screens.TutorialHudMask = screens.TutorialRestrictedHud = HudElement.None;
        screens.ShowIndicator = false;
    }

    /// <summary>The game waits while the player is asked for one button.</summary>
    protected override void UpdateBattleState(float timeDelta) =>
        Clock.Scale = UIManager.Instance is { IsHudRestricted: true } ? 0 : 1;

    // Nobody else would set the time going again.
    public override void FinishBattle() => Clock.Scale = 1;

    protected override void OnDestroyed()
    {
        Clock.Scale = 1;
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
