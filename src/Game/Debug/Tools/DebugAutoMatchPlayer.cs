/*
 * Drives the client through matches with a state machine. OnFrame performs the entry action of a
 * new state, checks its timeout and then polls the game for the next step, while the match session
 * reports its events through static methods that only change the state. Timeouts are also the
 * normal way onward: a received result has no successor, so its timeout leads to the next match or
 * ends the run. PlayMatches starts a run, and Finish or the destruction of the object ends it.
 */
using Game;
using Game.Meta;
using Game.UI2;
using MetaDebug;

/// <summary>
/// Plays a series of online matches automatically. A state that exceeds its timeout is reset to the main screen.
/// Progress and errors are written to two files.
/// </summary>
public sealed partial class DebugAutoMatchPlayer : SingletonCrossSceneAutoCreate<DebugAutoMatchPlayer>
{
    /// <summary>
    /// The numeric values are indexes into StateTimeouts, so a new state needs a timeout at the
    /// same position.
    /// </summary>
    public enum AutoPlayState
    {
        WaitingMainScreen,
        WaitingForAuth,
        MatchMaking,
        MatchMakingFailed,
        Prematched,
        PrematchFailed,
        StartingBattle,
        BattleInit,
        PlayingBattle,
        DisconnectedDuringBattle,
        WaitingForBattleResult,
        BattleResultReceived,
        BattleResultNotReceived,
    }

    /// <summary>In seconds, indexed by state.</summary>
    private static readonly float[] StateTimeouts = [30, 20, 180, 30, 120, 30, 120, 60, 420, 30, 90, 20, 30];

    /// <summary>
    /// Static, so that session events can be ignored without an instance. It is cleared on an
    /// application reset because it does not depend on the object's lifetime.
    /// </summary>
    public static bool IsActive { get; private set; }

    static DebugAutoMatchPlayer() => App.Resetting += () => IsActive = false;

    private readonly OrderedDictionary<string, int> patchCounters = [];
    private AutoPlayState State = AutoPlayState.WaitingMainScreen;
    /// <summary>
    /// The state whose entry action has run last. It starts with a value other than State, so that
    /// the first frame enters WaitingMainScreen.
    /// </summary>
    private AutoPlayState PrevState = AutoPlayState.BattleInit;
    private int matchNumber;
    private int numMatchesToPlay = 1;
    private float stateTimer;

    /// <summary>In real seconds; 0 while searching for a match.</summary>
    private double timeBattleFinished;
    /// <summary>
    /// Number of lines below the state in the last overlay pass, including the one for deaths.
    /// </summary>
    private int lastNumPatchesShown;

    /// <summary>
    /// Also restarts a run in progress. The state is set before OpenLogs, which describes it, and
    /// IsActive comes last, so events are ignored until the logs are open.
    /// </summary>
    public void PlayMatches(int matchesToPlay)
    {
        matchNumber = 0;
        numMatchesToPlay = matchesToPlay;
        State = AutoPlayState.WaitingMainScreen;
        PrevState = AutoPlayState.BattleInit;
        OpenLogs();
        Logger.EnableLogging = true;
        IsActive = true;
    }

    /// <summary>Called when all matches have been played.</summary>
    private void Finish()
    {
        // Logged first, because Log writes nothing once IsActive is false.
        Log("AutoPlay finished", true);
        IsActive = false;
        CloseLogs();
    }

    protected override void OnDestroyed()
    {
        IsActive = false;
        CloseLogs();
    }

    // Called by the match session.

    public static void OnPreMatchingSucceeded() =>
        Change(AutoPlayState.MatchMaking, AutoPlayState.Prematched);

    /// <summary>
    /// At most one of the two changes applies, since the target of the first is not the source of
    /// the second.
    /// </summary>
    public static void OnMatchMakingFailed()
    {
        Change(AutoPlayState.Prematched, AutoPlayState.PrematchFailed);
        Change(AutoPlayState.MatchMaking, AutoPlayState.MatchMakingFailed);
    }

    /// <summary>
    /// A session can arrive with or without the prematch step, so both states lead to the battle.
    /// </summary>
    public static void OnMatchSessionReceived()
    {
        Change(AutoPlayState.MatchMaking, AutoPlayState.StartingBattle);
        Change(AutoPlayState.Prematched, AutoPlayState.StartingBattle);
    }

    public static void OnBattleResultReceived() =>
        Change(AutoPlayState.WaitingForBattleResult, AutoPlayState.BattleResultReceived);

    public static void OnFailedToReceiveBattleResult() =>
        Change(AutoPlayState.WaitingForBattleResult, AutoPlayState.BattleResultNotReceived);

    /// <summary>
    /// Ignores an event that does not fit the current state, such as a late result after a timeout.
    /// Only the state is set here; its entry action follows in the next OnFrame.
    /// </summary>
    private static void Change(AutoPlayState from, AutoPlayState to)
    {
        if (IsActive && Instance.State == from)
            Instance.State = to;
    }

    protected override void OnFrame()
    {
        if (!IsActive)
            return;
        _state = DescribeState(true);
        stateTimer += Clock.Delta;
        // Runs before the timeout check, so that a state set since the last frame starts with a
        // timer of 0 and is not measured with the time of the one before.
        EnterNewState();
        if (stateTimer > StateTimeouts[(int)State])
        {
            Log($"State Timed Out: {State}", true);
            // The number rises when a battle begins, so during the last match this is already true
            // and a timeout in any state ends the run.
            if (matchNumber >= numMatchesToPlay)
            {
                Finish();
                return;
            }
            // A failed search is repeated from here, so the timeout of the failed state serves as
            // a pause of 30 seconds between attempts.
            if (State is AutoPlayState.MatchMakingFailed or AutoPlayState.PrematchFailed)
                State = AutoPlayState.MatchMaking;
            else
            {
                UIManager.Instance.OrNull()?.ActivateStartScreen();
                State = AutoPlayState.WaitingMainScreen;
                // Restart the timeout even if the state is the same.
                stateTimer = 0;
            }
            // Enters the new state in the same frame, before CheckState can replace it.
            EnterNewState();
        }
        CheckState();
    }

    private void EnterNewState()
    {
        if (State == PrevState)
            return;
        PrevState = State;
        stateTimer = 0;
        Log($"New State: {State}", false);
        switch (State)
        {
            // The guard keeps a run without matches left from searching: after PlayMatches(0) this
            // state only waits for its timeout.
            case AutoPlayState.MatchMaking when matchNumber < numMatchesToPlay:
                timeBattleFinished = 0;
                ClientManager.Instance.EnterOnlineMatch("");
                break;
            case AutoPlayState.WaitingForBattleResult:
                timeBattleFinished = Clock.Real;
                break;
            case AutoPlayState.BattleResultReceived:
                ClientManager.Instance.StopWatchingGameResult();
                break;
        }
    }

    /// <summary>
    /// Covers the steps for which no event arrives, by looking at the screen, the connection and
    /// the battle. It makes at most one step per frame, and the entry action follows in the next
    /// one.
    /// </summary>
    private void CheckState()
    {
        Game.UI.AbstractScreen? screen = UIManager.Instance.OrNull()?.CurrentState.screen;
        BattleManager? battle = BattleManager.Instance.OrNull();
        switch (State)
        {
            case AutoPlayState.WaitingMainScreen when screen is MainScreen:
                Log("We are on Main screen", false);
                State = AutoPlayState.WaitingForAuth;
                break;
            case AutoPlayState.WaitingForAuth when ServerConnection.Instance.OrNull() is { IsAuthed: true }:
                Log($"Authed on meta. Player Id: {Game.Account.Instance.PlayerId}", false);
                State = AutoPlayState.MatchMaking;
                break;
            case AutoPlayState.StartingBattle when battle?.LocalCharacter != null:
                State = AutoPlayState.BattleInit;
                break;
            case AutoPlayState.BattleInit
                when battle is { LocalCharacter: not null, IsGameStarted: true } && screen is HUDScreen:
                BeginBattle(battle);
                break;
            case AutoPlayState.PlayingBattle when battle is { IsGameFinished: true }:
                State = AutoPlayState.WaitingForBattleResult;
                break;
        }
    }

    private void BeginBattle(BattleManager battle)
    {
        // Counted only when the battle really begins, so failed searches do not use up a match.
        matchNumber++;
        Log($"Playing on {battle.LevelSceneName}", false);
        Log($"Playing on level: {battle.LevelId.GetName()}", false);
        // The command toggles, and the battle may have enabled it already.
        if (!PrelaunchScene.AlwaysUseAiInBattle)
            OnlineGameDebug.SendDebugMessageToGameServer("use_ai");
        State = AutoPlayState.PlayingBattle;
        patchCounters.Clear();
        // Removed before it is added, because this runs for each match and a second subscription
        // would count patches twice.
        ClientManager.Instance.OnPatchRecieved -= OnPatchReceived;
        ClientManager.Instance.OnPatchRecieved += OnPatchReceived;
    }

    /// <summary>
    /// Counts by displayed name, so patches with the same text share a counter. A patch without a
    /// configuration is ignored.
    /// </summary>
    private void OnPatchReceived(PatchId patchId)
    {
        if (PatchesConfig.Instance.GetPatchForBattle(patchId)?.patchData.name is not { } key)
            return;
        string name = TextsManager.GetText(key);
        patchCounters[name] = patchCounters.GetValueOrDefault(name) + 1;
    }

    /// <summary>
    /// Whole seconds, cut off. The result only has a meaning while timeBattleFinished is above 0,
    /// which DescribeState checks first.
    /// </summary>
    private int TimeSinceBattleFinished() => (int)(Clock.Real - timeBattleFinished);

    protected override void OnOverlay()
    {
        if (!IsActive || !UIManager.EnableDebugUI)
            return;
        // The background is drawn before the lines are counted, so its height comes from the last
        // pass. Three patches give 4 lines and a height of 4 * 22 + 60 = 148.
        Panes.Draw(new(128, 128, 600, lastNumPatchesShown * 22 + 60), 3);
        DebugHUD.ShadowLabel(140, 135, $"Auto-playing, match {matchNumber} of {numMatchesToPlay}");
        DebugHUD.ShadowLabel(
            140,
            155,
            $"State: {State} [{(int)stateTimer}] s; num re-connects to meta: {ServerConnection.numReconnectsToMeta}"
        );
        // Stays 0 if the method returns below, which shrinks the background outside a battle.
        lastNumPatchesShown = 0;
        if (State != AutoPlayState.PlayingBattle || LocalPlayerState.Instance is not { } local)
            return;
        DebugHUD.ShadowLabel(140, 175, $"Num deaths: {local.PlayerSyncData.GetNumDeaths()}");
        lastNumPatchesShown = 1 + patchCounters.Count;
        float y = 200;
        foreach ((string name, int count) in patchCounters)
        {
            DebugHUD.ShadowLabel(140, y, $"{name}: {count}");
            y += 21;
        }
    }
}
