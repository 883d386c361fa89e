using KNet;

namespace Game;

/// <summary>A scripted tank: it drives, objects around it change, and its paint burns off.</summary>
public sealed class TankLogic : TimedAnimation
{
    private static readonly int VertMult = Material.Id("_vertMult");

    /// <summary>Runs from the start of the battle.</summary>
    [Authored]
    private Animator? _tankEngineAnimator;

    /// <summary>Remaining paint, from 1 to 0.1.</summary>
    [Authored]
    private SyncFloatVarComponent? _syncTankMaterial;

    [Authored]
    private Model? _tankVisual;

    /// <summary>Index of the event that starts the burning.</summary>
    [Authored]
    private int _tankMaterialEventIndex = -1;

    /// <summary>In seconds.</summary>
    [Authored]
    private float _tankMaterialChangeTime = 1;

    // Rotation of the wheels in degrees.
    [Authored]
    private SyncFloatVarComponent? _leftWheelsSync;

    [Authored]
    private SyncFloatVarComponent? _rightWheelSync;

    [Authored]
    private SceneObject[] _leftWheels = [];

    [Authored]
    private SceneObject[] _rightWheels = [];

    [Authored]
    private Event[] _events = [];

    public sealed class Event
    {
        /// <summary>Seconds after the start.</summary>
        public float timing;
        public SceneObject? enableObject;
        public bool enable;

        [NonSerialized]
        public bool active;
    }

    protected override void OnStep()
    {
        if (IsBattleOn && _tankEngineAnimator is { IsEnabled: false })
            _tankEngineAnimator.IsEnabled = true;
        base.OnStep();
        if (!IsBattleOn || !NetworkEnviroment.IsServer)
            return;
        Tell(_leftWheelsSync, _leftWheels);
        Tell(_rightWheelSync, _rightWheels);
    }

    protected override void OnActiveStep()
    {
        foreach (Event item in _events)
        {
            if (item.active || !IsPast(item.timing + _startTime))
                continue;
            item.active = true;
            if (item.enableObject.Exists())
                item.enableObject.IsActive = item.enable;
        }
        if (_events.ElementAtOrDefault(_tankMaterialEventIndex) is not { active: true } burning)
            return;
        float since = NetworkEnviroment.TimeManager.CurrentTime / 1000f - burning.timing - _startTime,
            share = _tankMaterialChangeTime > 0 ? Math.Clamp(since / _tankMaterialChangeTime, 0, 1) : 1;
        _syncTankMaterial.OrNull()?.SetValue(0, float.Lerp(1, 0.1f, share));
    }

    private static void Tell(SyncFloatVarComponent? angle, SceneObject[] wheels)
    {
        if (angle.Exists() && wheels.Length > 0)
            angle.SetValue(0, AngleUtils.Normalize360(wheels[0].LocalAngles.X));
    }

    protected override void OnFrame()
    {
        if (_tankVisual.Exists() && _syncTankMaterial.Exists())
            _tankVisual.Materials[0].Set(VertMult, _syncTankMaterial.GetValue(0));
        if (!NetworkEnviroment.IsClient)
            return;
        Show(_leftWheelsSync, _leftWheels);
        Show(_rightWheelSync, _rightWheels);
    }

    private static void Show(SyncFloatVarComponent? angle, SceneObject[] wheels)
    {
        const float notable = 0.01f;
        if (!angle.Exists())
            return;
        float x = angle.GetValue(0);
        foreach (SceneObject wheel in wheels)
            if (MathF.Abs(AngleUtils.Normalize180(wheel.LocalAngles.X - x)) > notable)
                wheel.LocalAngles = wheel.LocalAngles with { X = x };
    }
}
