using KNet;

namespace Game;

/// <summary>A point that teams capture. GANG attacks, SWAT defends.</summary>
public partial class ControlPoint : FastBehaviour, IObjectWithCenterAndRadius
{
    public enum State
    {
        CapturedByDefenders,

        /// <summary>Final once the countdown is over.</summary>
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

    /// <summary>Developers see over each point how it stands.</summary>
    public static bool DebugControlPoints;

    static ControlPoint() => App.Resetting += () => DebugControlPoints = false;

    public SyncData syncData;

    [Authored]
    private bool _isNeutralAtStart;

    [Authored]
    private ControlPointType _pointType;

    /// <summary>Defenders can take back what is final.</summary>
    [Authored]
    private bool _canBeUncaptured = true;

    /// <summary>Only opens the way to the main point.</summary>
    [Authored]
    private bool _isSecondaryPoint;

    /// <summary>These must be final first.</summary>
    [Authored]
    private ControlPoint[] _lockedByPoints = [];

    [Authored]
    private ControlPointEntrance _entrance = null!;

    // Progress a second: of the side that takes it, of the other one, and of nobody.
    [Authored]
    private float _captureBasicSpeed = 0.1f;

    [Authored]
    private float _capturePerPlayerSpeed = 0.05f;

    [Authored]
    private float _uncaptureBasicSpeed = 0.1f;

    [Authored]
    private float _uncapturePerPlayerSpeed = 0.05f;

    [Authored]
    private float _uncaptureAutoSpeed = 0.05f;

    /// <summary>Seconds until a capture is final.</summary>
    [Authored]
    private float _activationTime;

    [Authored]
    private bool _overrideNeutralColor;

    [Authored]
    private Color _neutralColorOverride;

    /// <summary>Where its marker hangs.</summary>
    [Authored]
    private float _indicatorHeightOffset;

    private bool _isCapturePointsMode;

    public struct SyncData : IRecord
    {
        private const float Visible = 0.001f;

        public State state;
        public State prevState;

        /// <summary>Of the side that is taking it, 0 to 1.</summary>
        public float captureProgress;

        /// <summary>Battle milliseconds until the capture is final.</summary>
        public int activationTime;
        public bool isHidden;

        /// <summary>It was final before.</summary>
        public bool hasBeenActivatedPreviously;

        public void List(Fields f)
        {
            f.Enum(ref state, 0, (int)State.Count);
            f.Enum(ref prevState, 0, (int)State.Count);
            f.Bool(ref hasBeenActivatedPreviously);
            f.Bool(ref isHidden);
            if (state != State.Inactive)
            {
                bool isUnderWay = captureProgress > Visible;
                if (f.Bool(ref isUnderWay))
                    f.Float(ref captureProgress, 10, 0, 1, 0.0001f);
                else if (f.Fills)
                    captureProgress = 0;
            }
            if (state == State.CapturedByAttackers)
                f.Time(ref activationTime);
        }
    }

    public ControlPointEntrance Entrance => _entrance;
    public ControlPointType PointType => _pointType;
    public int AttackersInside => _entrance.AttackersInside;
    public int DefendersInside => _entrance.DefendersInside;
    public bool CanBeUnCaptured => _canBeUncaptured;
    public bool IsSecondaryPoint => _isSecondaryPoint;

    /// <summary>Decides the capture-points mode; the others only open the way.</summary>
    public bool IsMainPointForCapturePointsMode => !_isSecondaryPoint;
    public bool IsPointHiddenNow => syncData.isHidden;
    public float IndicatorHeightOffset => _indicatorHeightOffset;

    /// <summary>Outside the capture-points mode nothing is locked.</summary>
    public bool IsCapturingLocked =>
        _isCapturePointsMode
        && Array.Exists(_lockedByPoints, p => p.Exists() && p.syncData.state != State.Activated);

    public bool ShouldPointBeHidden =>
        _isCapturePointsMode && (syncData.state == State.Activated && !_canBeUncaptured || IsCapturingLocked);

    protected override void OnWake()
    {
        base.OnWake();
        _isCapturePointsMode = BattleManager.Instance.OrNull()?.GameLogic is CapturePointsGameLogic;
        syncData.isHidden = ShouldPointBeHidden;
        if (_isNeutralAtStart)
            syncData.state = syncData.prevState = State.Neutral;
    }

    public void OverridePointType(ControlPointType type) => _pointType = type;

    /// <summary>Neutral at first, and never taken for good.</summary>
    public void SetupForDominationMode()
    {
        _isNeutralAtStart = _canBeUncaptured = true;
        syncData.state = syncData.prevState = State.Neutral;
    }

    public float GetCaptureProgressForPlayer() => syncData.captureProgress;

    public float GetRadius() => GetEntranceColliderBounds().Extents.X;

    public virtual Vector3 GetCenter() => _entrance.Object.Position;

    /// <summary>Instead of the letter.</summary>
    public virtual Sprite? GetControlPointIconOverride() => null;

    public virtual Bounds GetEntranceColliderBounds() => _entrance.Object.Get<Collider>()!.Bounds;

    /// <summary>Whether a team holds or takes it.</summary>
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

    public bool IsCapturePointsMode() => Scenes.Find<CapturePointsGameLogic>() != null;

    public bool DoesModeSupportsUncapturing() =>
        Scenes.Find<AbstractGameLogic>()?.GetExpectedMissionType()
            is LevelData.MissionType.Domination
                or LevelData.MissionType.CapturePoints;

    public PatchControlPointState GetStateForPatches(Character? character) =>
        GetStateForPatches(character, syncData.state);

    public PatchControlPointState GetPreviousStateForPatches(Character? character) =>
        GetStateForPatches(character, syncData.prevState);

    public PatchControlPointState GetStateForPatches(Character? character, State state)
    {
        if (!character.Exists())
            return PatchControlPointState.Any;
        TeamId team = character.GetTeamId();
        return state switch
        {
            State.CapturedByDefenders or State.NeutralCapturedByDefenders => Taking(team == TeamId.SWAT),
            State.CapturedByAttackers or State.NeutralCapturedByAttackers => Taking(team == TeamId.GANG),
            State.Activated => team == TeamId.GANG
                ? PatchControlPointState.CapturedByAllies
                : PatchControlPointState.CapturedByEnemy,
            State.Neutral => PatchControlPointState.Neutral,
            _ => PatchControlPointState.Any,
        };

        static PatchControlPointState Taking(bool isOurs) =>
            isOurs ? PatchControlPointState.IsCapturingByAllies : PatchControlPointState.IsCapturingByEnemies;
    }

    /// <summary>Somebody turned invisible or visible again.</summary>
    public static void UpdateCharacterTracking()
    {
        if (!NetworkEnviroment.World.IsActive)
            return;
        foreach (ControlPoint point in NetworkEnviroment.World.GetComponents<ControlPoint>() ?? [])
            if (point.Exists())
                point._entrance.OrNull()?.Recalculate();
    }
}
