using KNet;

namespace Game;

/// <summary>A point that teams capture. GANG attacks, SWAT defends.</summary>
public partial class ControlPoint : FastBehaviour, IObjectWithCenterAndRadius
{
    public enum State
    {
        CapturedByDefenders,

        /// <summary>Becomes final when the countdown ends.</summary>
        CapturedByAttackers,

        /// <summary>The attackers' capture is final.</summary>
        Activated,

        /// <summary>Can't be captured at present.</summary>
        Inactive,
        Neutral,
        NeutralCapturedByDefenders,
        NeutralCapturedByAttackers,
        Count,
    }

    /// <summary>Debug option: shows the state above each point.</summary>
    public static bool DebugControlPoints;

    static ControlPoint() => App.Resetting += () => DebugControlPoints = false;

    public SyncData syncData;

    [Authored]
    private bool _isNeutralAtStart;

    [Authored]
    private ControlPointType _pointType;

    /// <summary>The defenders can recapture a point after the attackers' capture is final.</summary>
    [Authored]
    private bool _canBeUncaptured = true;

    /// <summary>Only unlocks the main point.</summary>
    [Authored]
    private bool _isSecondaryPoint;

    /// <summary>These points must be captured for good before this one is unlocked.</summary>
    [Authored]
    private ControlPoint[] _lockedByPoints = [];

    [Authored]
    private ControlPointEntrance _entrance = null!;

    // Progress per second: gain by the capturing team, loss by the opposing team, and loss without players.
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

    /// <summary>Height of the marker.</summary>
    [Authored]
    private float _indicatorHeightOffset;

    private bool _isCapturePointsMode;

    public struct SyncData : IRecord
    {
        private const float Visible = 0.001f;

        public State state;
        public State prevState;

        /// <summary>Progress of the capturing team, from 0 to 1.</summary>
        public float captureProgress;

        /// <summary>Remaining battle milliseconds until the capture is final.</summary>
        public int activationTime;
        public bool isHidden;

        /// <summary>The attackers' capture has been final before.</summary>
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

    /// <summary>Decides the capture-points mode; secondary points only unlock it.</summary>
    public bool IsMainPointForCapturePointsMode => !_isSecondaryPoint;
    public bool IsPointHiddenNow => syncData.isHidden;
    public float IndicatorHeightOffset => _indicatorHeightOffset;

    /// <summary>Points are only locked in the capture-points mode.</summary>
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

    /// <summary>Starts neutral, and a capture is never final.</summary>
    public void SetupForDominationMode()
    {
        _isNeutralAtStart = _canBeUncaptured = true;
        syncData.state = syncData.prevState = State.Neutral;
    }

    public float GetCaptureProgressForPlayer() => syncData.captureProgress;

    public float GetRadius() => GetEntranceColliderBounds().Extents.X;

    public virtual Vector3 GetCenter() => _entrance.Object.Position;

    /// <summary>Shown instead of the letter.</summary>
    public virtual Sprite? GetControlPointIconOverride() => null;

    public virtual Bounds GetEntranceColliderBounds() => _entrance.Object.Get<Collider>()!.Bounds;

    /// <summary>Whether a team holds or is capturing the point.</summary>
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

    /// <summary>Called when a character becomes invisible or visible.</summary>
    public static void UpdateCharacterTracking()
    {
        if (!NetworkEnviroment.World.IsActive)
            return;
        foreach (ControlPoint point in NetworkEnviroment.World.GetComponents<ControlPoint>() ?? [])
            if (point.Exists())
                point._entrance.OrNull()?.Recalculate();
    }
}
