using KNet;

namespace Game;

/// <summary>Switches level objects on and off when secondary points are captured.</summary>
public sealed class CapturePointObjectActivator : Component
{
    public enum CapturePointActivationType
    {
        None,
        SinglePoint,
        TwoPoints,
        AllSecondaryPoints,
    }

    public enum ActionType
    {
        None,
        HideObject,
        ShowObject,
        SpawnTank,
        SwitchSpawnPoints,
    }

    public sealed class SinglePointActivationData
    {
        public ControlPoint? Point;
    }

    public sealed class HideObjectActionData
    {
        public SyncEnabledComponent[] objectsToSwitch = [];
        public bool hiddenOnStart;

        public void Switch(bool on)
        {
            foreach (SyncEnabledComponent o in objectsToSwitch)
                if (o.Exists())
                    o.Object.IsActive = on;
        }
    }

    public sealed class ShowTankActionData
    {
        public SyncEnabledComponent? tank;

        public void Switch(bool on)
        {
            if (tank.Exists())
                tank.Object.IsActive = on;
        }
    }

    public sealed class SwitchRespawnPointsActionData
    {
        public SceneObject[] gangRespawnsPoints = [];
        public SceneObject[] swatRespawnsPoints = [];

        [NonSerialized]
        public BattleManager.RespawnPointSettings? prevRespawnPoints;
    }

    [Authored]
    private CapturePointActivationType _activationType = CapturePointActivationType.SinglePoint;

    [Authored]
    private ActionType _actionType;

    [Authored]
    private bool _canBeDeactivated = true;
    private bool _ignoreEvents;

    [Authored]
    private SinglePointActivationData _singlePointActivationData = new();

    [Authored]
    private HideObjectActionData _hideObjectActionData = new();

    [Authored]
    private HideObjectActionData _showObjectActionData = new();

    [Authored]
    private ShowTankActionData _showTankActionData = new();

    [Authored]
    private SwitchRespawnPointsActionData _switchRespawnPointsActionData = new();

    protected override void OnWake()
    {
        if (NetworkEnviroment.IsClient)
            return;
        BindToGameModeEvents();
        InitActionState();
    }

    private void BindToGameModeEvents()
    {
        if (BattleManager.GetAuthGameModeLogic<CapturePointsGameLogic>() is not { } mode)
        {
            Logger.LogError("Cannot bind to game mode events!");
            return;
        }
        switch (_activationType)
        {
            case CapturePointActivationType.SinglePoint:
                mode.secondaryPointCapturedByAttackersEvent += OnSinglePointCapturedByAttackers;
                mode.secondaryPointCapturedByDefendersEvent += OnSinglePointCapturedByDefenders;
                break;
            case CapturePointActivationType.TwoPoints:
                mode.twoSecondaryPointsCapturedByAttackersEvent += ActivateObject;
                mode.twoSecondaryPointsLostByAttackersEvent += DeactivateObject;
                break;
            case CapturePointActivationType.AllSecondaryPoints:
                mode.allSecondaryPointsCapturedByAttackersEvent += ActivateObject;
                mode.allSecondaryPointsNoLongerCapturedByAttackersEvent += DeactivateObject;
                break;
        }
    }

    private void InitActionState()
    {
        if (_actionType == ActionType.HideObject && _hideObjectActionData.hiddenOnStart)
            _hideObjectActionData.Switch(false);
        else if (_actionType == ActionType.ShowObject && _showObjectActionData.hiddenOnStart)
            _showObjectActionData.Switch(false);
        else if (_actionType == ActionType.SpawnTank)
            _showTankActionData.Switch(false);
    }

    public void OnSinglePointCapturedByAttackers(ControlPoint point)
    {
        if (IsWatched(point))
            ActivateObject();
    }

    public void OnSinglePointCapturedByDefenders(ControlPoint point)
    {
        if (IsWatched(point))
            DeactivateObject();
    }

    private bool IsWatched(ControlPoint point) =>
        _activationType == CapturePointActivationType.SinglePoint
        && point == _singlePointActivationData.Point;

    public void DeactivateEvents() => _ignoreEvents = true;

    public void ActivateObject()
    {
        if (_ignoreEvents)
            return;
        Tell("POINT LOGIC ACTIVATED");
        switch (_actionType)
        {
            case ActionType.HideObject:
                _hideObjectActionData.Switch(false);
                break;
            case ActionType.ShowObject:
                _showObjectActionData.Switch(true);
                break;
            case ActionType.SpawnTank:
                _showTankActionData.Switch(true);
                _ignoreEvents = true;
                break;
            case ActionType.SwitchSpawnPoints:
                _switchRespawnPointsActionData.prevRespawnPoints =
                    BattleManager.Instance.ReplaceRespawnPoints(
                        _switchRespawnPointsActionData.gangRespawnsPoints,
                        _switchRespawnPointsActionData.swatRespawnsPoints
                    );
                break;
        }
    }

    public void DeactivateObject()
    {
        if (!_canBeDeactivated || _ignoreEvents)
            return;
        Tell("POINT LOGIC deactivated");
        switch (_actionType)
        {
            case ActionType.HideObject:
                _hideObjectActionData.Switch(true);
                break;
            case ActionType.ShowObject:
                _showObjectActionData.Switch(false);
                break;
            case ActionType.SpawnTank:
                _showTankActionData.Switch(false);
                break;
            case ActionType.SwitchSpawnPoints
                when _switchRespawnPointsActionData.prevRespawnPoints is { } before:
                BattleManager.Instance.UseSpawnPointSettings(before);
                break;
        }
    }

    private void Tell(string what) =>
        BattleManager.Instance.AddServerDebugMessage(
            $"{what}: {_actionType}; activated by {_activationType} [{Object.Name}]"
        );
}
