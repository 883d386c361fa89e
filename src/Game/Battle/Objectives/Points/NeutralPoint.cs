/*
 * Lets two teams compete for a point through separate progress values, one for each. UpdateState
 * chooses a speed for both values from the holder and the teams inside, applies them and then
 * checks for a change of hands. Ownership never passes directly between teams: the holder's value
 * must first drop to 0, which makes the point neutral, and the other team then fills its own.
 */
using KNet;

namespace Game;

/// <summary>Neutral at first; each team has a capture progress of its own.</summary>
public sealed class NeutralPoint : PlainPoint
{
    public enum State
    {
        CapturedByNoOne,
        CapturedByGang,
        CapturedBySwat,
        Count,
    }

    public SyncNeutralData syncNeutralData;

    [Authored]
    private ControlPointType _pointType;

    public struct SyncNeutralData : IRecord
    {
        private const float Visible = 0.001f;

        public State state;
        public float captureProgressGang;
        public float captureProgressSwat;

        public void List(Fields f)
        {
            f.Enum(ref state, 0, (int)State.Count);
            // Progress of at most 0.001 is sent as a single false flag, and the receiving side
            // sets it to 0.
            bool isUnderWay = captureProgressGang > Visible;
            if (f.Bool(ref isUnderWay))
                f.Float(ref captureProgressGang, 10, 0, 1, 0.0001f);
            else if (f.Fills)
                captureProgressGang = 0;
        }
    }

    public ControlPointType PointType => _pointType;

    public void OverridePointType(ControlPointType type) => _pointType = type;

    /// <summary>
    /// An uncaptured point matches TeamId.NONE, so asking for that team tests whether it is free.
    /// </summary>
    public bool IsCapturedBy(TeamId team) =>
        syncNeutralData.state switch
        {
            State.CapturedByGang => team == TeamId.GANG,
            State.CapturedBySwat => team == TeamId.SWAT,
            State.CapturedByNoOne => team == TeamId.NONE,
            _ => false,
        };

    public bool IsCapturedBy(Character? character) =>
        character.Exists() && IsCapturedBy(character.GetTeamId());

    public void UpdateState()
    {
        ref SyncNeutralData data = ref syncNeutralData;
        int gang = AttackersInside,
            swat = DefendersInside;
        // With both teams inside nothing moves, not even the automatic recovery or decay.
        if (data.state >= State.Count || gang > 0 && swat > 0)
            return;
        // One pair of speeds applies to GANG, the other to SWAT.
        float byGang = _captureBasicSpeed + _capturePerPlayerSpeed * gang,
            bySwat = _uncaptureBasicSpeed + _uncapturePerPlayerSpeed * swat,
            byItself = _uncaptureAutoSpeed;
        (float gangSpeed, float swatSpeed) = (data.state, gang > 0, swat > 0) switch
        {
            (State.CapturedByNoOne, true, _) => (byGang, 0f),
            (State.CapturedByNoOne, _, true) => (0, bySwat),
            (State.CapturedByNoOne, _, _) => (-byItself, -byItself),
            (State.CapturedByGang, true, _) => (byGang, 0),
            (State.CapturedByGang, _, true) => (-bySwat, 0),
            (State.CapturedByGang, _, _) => (byItself, -byItself),
            (_, true, _) => (0, -byGang),
            (_, _, true) => (0, bySwat),
            _ => (-byItself, byItself),
        };
        // At 0.2 per second, SWAT needs five seconds to bring a full GANG value to 0 and, at the
        // same speed, five more to fill its own. With nobody inside, the holder's value recovers
        // instead and the other one decays.
        data.captureProgressGang = Math.Clamp(data.captureProgressGang + Clock.Step * gangSpeed, 0, 1);
        data.captureProgressSwat = Math.Clamp(data.captureProgressSwat + Clock.Step * swatSpeed, 0, 1);
        // The exact comparisons work because the clamp returns precisely 0 or 1. A capture sets
        // the winner to 1 and the loser to 0, so the loser's partial progress is lost.
        if (data.state == State.CapturedByNoOne && data.captureProgressGang == 1)
            data = new() { state = State.CapturedByGang, captureProgressGang = 1 };
        else if (data.state == State.CapturedByNoOne && data.captureProgressSwat == 1)
            data = new() { state = State.CapturedBySwat, captureProgressSwat = 1 };
        else if (
            data
            is { state: State.CapturedByGang, captureProgressGang: 0 }
                or { state: State.CapturedBySwat, captureProgressSwat: 0 }
        )
            data = default;
    }
}
