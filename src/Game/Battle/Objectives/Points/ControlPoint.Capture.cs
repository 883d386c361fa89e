/*
 * Advances the point's state machine by one step and hands out the rewards for captures.
 * UpdateState refreshes the hidden flag, then lets the current state move captureProgress through
 * Fill; a full bar leads to Turn, which starts a fresh record, and then to Credit. The same
 * progress field serves both sides: it belongs to whichever team is trying to change the current
 * state. A capture by GANG from SWAT's hold starts a countdown, and UpdateTaken makes it final
 * when that runs out.
 */
using KNet;

namespace Game;

// Capture logic for each physics step, on the server or offline.
public partial class ControlPoint
{
    private const int AnnouncementInterval = 100;

    private int _nextPointStateUpdateTime;
    /// <summary>
    /// The hidden value last handled by UpdateHidden, kept to notice the change from hidden to
    /// visible.
    /// </summary>
    private bool _shouldBeHidden;
    private bool _shouldBeHiddenInited;

    private static int Now => NetworkEnviroment.TimeManager.CurrentTime;

    private static CapturePointsGameLogic? CapturePoints =>
        BattleManager.GetAuthGameModeLogic<CapturePointsGameLogic>();

    public virtual void UpdateState()
    {
        UpdateHidden();
        switch (syncData.state)
        {
            case State.CapturedByDefenders:
                Fill(AttackersInside, DefendersInside, IsCapturingLocked);
                if (syncData.captureProgress >= 1)
                {
                    Turn(State.CapturedByAttackers);
                    // Has to follow Turn, which zeroes the countdown.
                    syncData.activationTime = Countdown;
                    Credit(TeamId.GANG);
                }
                break;
            case State.CapturedByAttackers:
                if (!UpdateTaken())
                    return;
                break;
            case State.Activated:
                UpdateActivated();
                return;
            case State.Inactive:
                return;
            case State.Neutral:
                // One team must be alone inside to begin; with both present the point stays
                // neutral.
                if (AttackersInside > 0 && DefendersInside == 0)
                    Turn(State.NeutralCapturedByAttackers);
                else if (DefendersInside > 0 && AttackersInside == 0)
                    Turn(State.NeutralCapturedByDefenders);
                break;
            case State.NeutralCapturedByDefenders:
                UpdateNeutral(DefendersInside, AttackersInside, State.CapturedByDefenders, TeamId.SWAT);
                break;
            case State.NeutralCapturedByAttackers:
                UpdateNeutral(AttackersInside, DefendersInside, State.CapturedByAttackers, TeamId.GANG);
                break;
        }
        CountCaptureTime();
    }

    /// <summary>Duration of the countdown in battle milliseconds.</summary>
    private int Countdown => NetworkEnviroment.TimeManager.ConvertToGameTime(0, _activationTime);

    /// <summary>
    /// Replaces the whole record, so progress, countdown, isHidden and hasBeenActivatedPreviously
    /// go back to zero or false. Anything that must outlast the change is set after this call.
    /// </summary>
    private void Turn(State to) => syncData = new() { state = to, prevState = syncData.state };

    protected void UpdateHidden()
    {
        if (!NetworkEnviroment.IsClient)
            syncData.isHidden = ShouldPointBeHidden;
        if (Now <= _nextPointStateUpdateTime)
            return;
        _nextPointStateUpdateTime = Now + AnnouncementInterval;
        if (!_isCapturePointsMode)
            return;
        // The first pass only records a starting value, so a point that is visible from the
        // beginning isn't announced as unlocked.
        if (!_shouldBeHiddenInited)
            (_shouldBeHidden, _shouldBeHiddenInited) = (ShouldPointBeHidden, true);
        if (_shouldBeHidden == syncData.isHidden)
            return;
        _shouldBeHidden = syncData.isHidden;
        if (!_shouldBeHidden)
            BattleManager.Instance.SendGameModeNotification(
                EGameModeNotification.CapturePointsMainPointUnlocked,
                TeamId.GANG,
                "",
                _pointType.ToString()
            );
    }

    /// <summary>Changes the capture progress by the characters at the point.</summary>
    private void Fill(int taking, int opposing, bool isLocked)
    {
        // Both teams inside freeze the bar. A lock stops only the gain, so opponents can still
        // drain it. With the default speeds, two capturers alone give 0.1 + 0.05 * 2 = 0.2 per
        // second, a full bar in five seconds; one opponent alone takes away 0.15 per second.
        float speed =
            taking > 0 && opposing > 0 ? 0
            : taking > 0
                ? isLocked ? 0
                    : _captureBasicSpeed + _capturePerPlayerSpeed * taking
            : opposing > 0 ? -_uncaptureBasicSpeed - _uncapturePerPlayerSpeed * opposing
            : -_uncaptureAutoSpeed;
        // The clamp lands exactly on 0 or 1, which the callers' comparisons with those values rely
        // on.
        syncData.captureProgress = Math.Clamp(syncData.captureProgress + Clock.Step * speed, 0, 1);
    }

    private void UpdateNeutral(int taking, int opposing, State taken, TeamId team)
    {
        Fill(taking, opposing, false);
        if (syncData.captureProgress >= 1)
        {
            // No countdown is set here, so it stays 0. After a capture by GANG, UpdateTaken
            // therefore makes it final in the next step, unless SWAT has begun to gain progress.
            Turn(taken);
            Credit(team);
        }
        else if (syncData.captureProgress == 0)
            Turn(State.Neutral);
    }

    /// <summary>
    /// Captured by the attackers, but the defenders can still take it back. Returns false when that phase ends.
    /// </summary>
    private bool UpdateTaken()
    {
        // The roles are swapped: here the bar measures how far SWAT has come in taking the point
        // back.
        Fill(DefendersInside, AttackersInside, false);
        if (syncData.captureProgress >= 1)
        {
            Turn(State.CapturedByDefenders);
            Credit(TeamId.SWAT);
            if (_isSecondaryPoint)
                CapturePoints?.OnSecondaryPointCaptured(this, false);
            return true;
        }
        if (syncData.captureProgress > 0)
            return true;
        // Reached only with SWAT's bar at zero, so any progress in taking the point back pauses
        // the countdown without resetting it.
        syncData.activationTime = Math.Max(
            0,
            syncData.activationTime - NetworkEnviroment.Settings.MsInFixedUpdate
        );
        bool wasActivated = syncData.hasBeenActivatedPreviously;
        // In the capture-points mode, a point that was final before becomes final again without
        // waiting once SWAT's bar is empty.
        if (wasActivated && _isCapturePointsMode)
            syncData.activationTime = 0;
        if (syncData.activationTime > 0)
            return true;
        (syncData.prevState, syncData.state) = (syncData.state, State.Activated);
        // Turn isn't used for this change, so the record keeps its other values. The game logic
        // hears only of the first activation, not of one regained after UpdateActivated.
        if (_isSecondaryPoint && !wasActivated)
            CapturePoints?.OnSecondaryPointCaptured(this, true);
        AnnounceCapture(TeamId.GANG);
        return false;
    }

    private void UpdateActivated()
    {
        // SWAT must outnumber GANG, not just be present: two against two changes nothing. The
        // point then returns to the countdown phase with an empty bar, and SWAT still has to fill
        // it.
        if (!_canBeUncaptured || DefendersInside <= AttackersInside)
            return;
        Turn(State.CapturedByAttackers);
        syncData.activationTime = Countdown;
        syncData.hasBeenActivatedPreviously = true;
        AnnounceCapture(TeamId.SWAT);
    }

    private void AnnounceCapture(TeamId team)
    {
        // Without a capture-points logic object the pattern doesn't match, so the notification is
        // still sent.
        if (!_isCapturePointsMode || CapturePoints is { hasFiredTwoPointsEvent: true })
            return;
        BattleManager.Instance.SendGameModeNotification(
            EGameModeNotification.CapturePointsPointCaptured,
            team,
            "",
            _pointType.ToString()
        );
    }

    private void Credit(TeamId team)
    {
        // Runs after Turn, because the badge context reads prevState, which must already hold the
        // state before the capture.
        foreach (Character character in _entrance.Characters)
        {
            if (!character.Exists() || character.GetTeamId() != team || character.Player is not { } player)
                continue;
            CapturePointEventContext context = new()
            {
                controlPoint = this,
                controlPointState = GetPreviousStateForPatches(character),
            };
            player.CurrentStats.ControlPointCapturesCount++;
            player.patchState.ControlPointSideChanged(team, context);
            BattleManager.Instance.LogControlPointSideChanged(character);
        }
    }

    private void CountCaptureTime()
    {
        State state = syncData.state;
        if (state is not (State.CapturedByDefenders or State.CapturedByAttackers))
            return;
        int attackers = AttackersInside,
            defenders = DefendersInside;
        if (_isCapturePointsMode && attackers > 0 && defenders > 0)
            return;
        foreach (Character character in _entrance.Characters)
        {
            // Time counts for the team that doesn't hold the point, and for holders only while an
            // opponent is inside. For example, with GANG holding, a lone GANG character earns
            // nothing, but a lone SWAT character does.
            bool counts = character.GetTeamId() switch
            {
                TeamId.SWAT => state == State.CapturedByAttackers || attackers > 0,
                TeamId.GANG => state == State.CapturedByDefenders || defenders > 0,
                _ => false,
            };
            if (counts && character.Player is { } player)
                player.CurrentStats.ControlPointCaptureTime += Clock.Delta;
        }
    }
}
