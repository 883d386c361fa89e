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
    public bool IsPointHiddenNow => syncData.isHidden;

    public struct SyncData
    {
        public State state;
        public bool isHidden;
    }
}
