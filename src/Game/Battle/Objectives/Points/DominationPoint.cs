/*
 * Runs a point that is always on one side or the other, with a single progress bar for the side
 * that doesn't hold it. UpdateState works out who holds the point, moves the bar through Fill,
 * swaps the side when the bar is full and then adds capture time to the players inside. All of
 * this works on syncDominationData, which is changed in place. DominationPointsGroup makes the
 * call in each step, except on clients.
 */
using KNet;

namespace Game;

/// <summary>
/// A simple point that changes back and forth between the teams. Domination matches have <see cref="ControlPoint"/>s.
/// </summary>
public sealed class DominationPoint : PlainPoint
{
    public enum State
    {
        CapturedByDefenders,
        CapturedByAttackers,
        CapturedByDominationDefenders,
        CapturedByDominationAttackers,
        Count,
    }

    public SyncDominationData syncDominationData;

    /// <summary>In seconds.</summary>
    [Authored]
    private float _activationTime;

    public struct SyncDominationData : IRecord
    {
        public State state;
        public float captureProgress;
        public int activationTime;

        /// <summary>Only the state is replicated.</summary>
        public void List(Fields f) => f.Enum(ref state, 0, (int)State.Count);
    }

    /// <summary>
    /// Only the two plain states belong to a team here; the two domination states give false for
    /// both.
    /// </summary>
    public bool IsCapturedByAllies(TeamId team) =>
        syncDominationData.state switch
        {
            State.CapturedByAttackers => team == TeamId.GANG,
            State.CapturedByDefenders => team == TeamId.SWAT,
            _ => false,
        };

    public bool IsCapturedByAllies(Character? character) =>
        character.Exists() && IsCapturedByAllies(character.GetTeamId());

    public void UpdateState()
    {
        // A reference, not a copy: Fill writes to the field and the new progress is seen through
        // data, and assigning data replaces the field itself.
        ref SyncDominationData data = ref syncDominationData;
        if (data.state >= State.Count)
            return;
        // Two of the states count as held by SWAT, so GANG fills the bar in those and SWAT fills
        // it in the others.
        bool isDefended = data.state is State.CapturedByDefenders or State.CapturedByDominationDefenders;
        Fill(isDefended ? AttackersInside : DefendersInside, isDefended ? DefendersInside : AttackersInside);
        // Each new record empties the bar, so the losing side starts from zero. A point in
        // CapturedByAttackers goes to CapturedByDefenders, while one in
        // CapturedByDominationAttackers goes to CapturedByDominationDefenders.
        if (data.captureProgress >= 1)
            data = isDefended
                ? new()
                {
                    state = State.CapturedByDominationAttackers,
                    activationTime = NetworkEnviroment.TimeManager.ConvertToGameTime(0, _activationTime),
                }
                : new()
                {
                    state =
                        data.state == State.CapturedByAttackers
                            ? State.CapturedByDefenders
                            : State.CapturedByDominationDefenders,
                };
        else if (!isDefended && data.captureProgress == 0)
            data.activationTime = Math.Max(
                0,
                data.activationTime - NetworkEnviroment.Settings.MsInFixedUpdate
            );
        // Gets the state after a possible swap, so a capture in this step already counts for the
        // new holder.
        CountCaptureTime(data.state);
    }

    /// <summary>Progress grows with the capturing team, and decreases with the opposing team or by itself.</summary>
    private void Fill(int taking, int opposing)
    {
        // Equal or unequal numbers don't matter when both teams are inside: the bar stands still.
        // With nobody inside it drains at the automatic speed.
        float speed =
            taking > 0 && opposing > 0 ? 0
            : taking > 0 ? _captureBasicSpeed + _capturePerPlayerSpeed * taking
            : opposing > 0 ? -_uncaptureBasicSpeed - _uncapturePerPlayerSpeed * opposing
            : -_uncaptureAutoSpeed;
        syncDominationData.captureProgress = Math.Clamp(
            syncDominationData.captureProgress + Clock.Step * speed,
            0,
            1
        );
    }

    private void CountCaptureTime(State state)
    {
        // No time is counted in the domination states.
        if (state is not (State.CapturedByDefenders or State.CapturedByAttackers))
            return;
        foreach (Character character in Entrance.Characters)
        {
            // The team without the point earns time just by being inside; the holders need an
            // opponent there too.
            bool counts = character.GetTeamId() switch
            {
                TeamId.SWAT => state == State.CapturedByAttackers || AttackersInside > 0,
                TeamId.GANG => state == State.CapturedByDefenders || DefendersInside > 0,
                _ => false,
            };
            if (counts && character.Player is { } player)
                player.CurrentStats.DominationPointCaptureTime += Clock.Delta;
        }
    }
}
