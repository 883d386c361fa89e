namespace Game;

/// <summary>A point that teams capture.</summary>
public sealed class ControlPoint : FastBehaviour
{
    public enum State
    {
        CapturedByDefenders,
        CapturedByAttackers,

        /// <summary>The attackers' capture is final.</summary>
        Activated,

        /// <summary>Takes no part now.</summary>
        Inactive,
        Neutral,
        NeutralCapturedByDefenders,
        NeutralCapturedByAttackers,
        Count,
    }

    public SyncData syncData;

    [Authored]
    private ControlPointEntrance _entrance = null!;

    public ControlPointEntrance Entrance => _entrance;

    /// <summary>Decides the capture-points mode; the others only open the way.</summary>
    [Pending("false for secondary points")]
    public bool IsMainPointForCapturePointsMode => true;

    [Pending("makes it neutral and able to be taken back")]
    public void SetupForDominationMode() { }

    public bool IsPointHiddenNow => syncData.isHidden;

    /// <summary>Whether a team holds it.</summary>
    public bool IsCapturedByAllies(TeamId team) =>
        syncData.state switch
        {
            State.CapturedByAttackers or State.Activated or State.NeutralCapturedByAttackers => team
                == TeamId.GANG,
            State.CapturedByDefenders or State.NeutralCapturedByDefenders => team == TeamId.SWAT,
            _ => false,
        };

    public bool IsCapturedByAllies(Character? character) =>
        character.Exists() && IsCapturedByAllies(character.GetTeamId());

    /// <summary>Somebody turned invisible or visible again.</summary>
    [Pending("every point counts anew who is inside")]
    public static void UpdateCharacterTracking() { }

    public struct SyncData
    {
        public State state;

        /// <summary>Of the side that is taking it, 0 to 1.</summary>
        public float captureProgress;
        public bool isHidden;
    }
}
