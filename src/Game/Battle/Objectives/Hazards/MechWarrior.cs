using KNet;

namespace Game.RocketsPlatform;

/// <summary>A mech that bombards marked positions one after another.</summary>
public sealed partial class MechWarrior : FastBehaviour
{
    public enum WarriorState
    {
        Idle,
        Rotating,
        Launching,
        Reloading,
        TurnedOff,
        PreLaunching,
    }

    /// <summary>Turns towards the target before each shot.</summary>
    [Authored]
    private SceneObject _rotatedPart = null!;

    /// <summary>In degrees per second.</summary>
    [Authored]
    private float _angularSpeed = 30;

    // In seconds.
    [Authored]
    private float _timeBetweenShotsMin = 1;

    [Authored]
    private float _timeBetweenShotsMax = 1;

    [Authored]
    private float _waitTime;

    [Authored]
    private LevelPointForAttack[] _targetPoints = [];

    /// <summary>Attacks each point of the list once, then repeats the looped list.</summary>
    [Authored]
    private bool _removePointsAndUseLoop;

    [Authored]
    private LevelPointForAttack[] _targetPointsLooped = [];

    [Authored]
    private bool _usePreLaunchFxWithDelay;

    [Authored]
    private float _prelaunchDuration = 1;

    [Authored]
    private Game.Rocket[] _rockets = [];

    /// <summary>Maximum distance in metres between impact and target for a hit.</summary>
    [Authored]
    private float _pointHitRadius = 1;

    // Per rocket.
    [Authored]
    private int _damage = 2000;

    [Authored]
    private int _force = 800;

    [Authored]
    private DamageType _damageType = DamageType.FragGrenade;

    private readonly List<Shot> _rocketsToLaunch = [];
    private readonly List<Shot> _rocketsToReuse = [];
    private readonly List<LevelPointForAttack> _pointsToAttack = [];
    private LevelPointForAttack[] _refill = [];
    private LevelPointForAttack? _targetPoint;
    private WarriorState _state;
    private float _timer;
    private float _turnLeft;
    private float _reloadTime;

    /// <summary>A rocket with its initial position and its latest target.</summary>
    private sealed class Shot(Game.Rocket rocket)
    {
        public readonly Game.Rocket rocket = rocket;
        public readonly Vector3 position = rocket.Object.Position;
        public LevelPointForAttack? target;
        public bool isSpawned;
    }

    public WarriorState State
    {
        get => _state;
        private set
        {
            (_state, _timer) = (value, 0);
            if (value == WarriorState.Rotating)
                ChooseTarget();
            else if (value == WarriorState.PreLaunching)
                _syncEffectsInt.IncreaseValue(Fx_Play_Prelaunch_Count);
            else if (value == WarriorState.Reloading)
                _reloadTime = Rng.Shared.Range(_timeBetweenShotsMin, _timeBetweenShotsMax);
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        // The first list is refilled, unless its points are to be used only once.
        _refill = _removePointsAndUseLoop ? _targetPointsLooped : _targetPoints;
        _pointsToAttack.AddRange(_targetPoints.Length > 0 ? _targetPoints : _targetPointsLooped);
        foreach (Game.Rocket rocket in _rockets)
        {
            Shot shot = new(rocket);
            _rocketsToLaunch.Add(shot);
            rocket.Health!.onDeathExtended += (_, _) => OnRocketDestroyed(shot);
            if (!NetworkEnviroment.IsClient && rocket.Body is { } body)
                body.IsContinuous = true;
        }
        if (!NetworkEnviroment.IsClient)
            AddEvent(EventType.OnFixedUpdate);
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    private void ChooseTarget()
    {
        if (_pointsToAttack.Count == 0)
        {
            if (_removePointsAndUseLoop)
                _syncEffectsInt.SetValue(Fx_OneTimeRocketsFinished, 1);
            _pointsToAttack.AddRange(_refill);
        }
        if (_pointsToAttack.Count == 0)
        {
            State = WarriorState.TurnedOff;
            return;
        }
        int index = Rng.Shared.Range(0, _pointsToAttack.Count);
        _targetPoint = _pointsToAttack[index];
        _pointsToAttack.RemoveAt(index);
        if (!_targetPoint.Exists())
        {
            State = WarriorState.TurnedOff;
            return;
        }
        _targetPoint.SetMarkerEnabled(true);
        Vector3 way = _targetPoint.Object.Position - _rotatedPart.Position,
            forward = _rotatedPart.Forward;
        float angle = Trig.Atan2(way.X, way.Z) - Trig.Atan2(forward.X, forward.Z);
        _turnLeft = AngleUtils.Normalize180(angle * Ease.Degrees);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        switch (State)
        {
            case WarriorState.Idle when _timer >= _waitTime:
            case WarriorState.Reloading when _timer >= _reloadTime:
                State = WarriorState.Rotating;
                break;
            case WarriorState.Rotating:
                Turn();
                break;
            case WarriorState.PreLaunching when _timer >= _prelaunchDuration:
                State = WarriorState.Launching;
                break;
            case WarriorState.Launching:
                Launch();
                break;
        }
        if (State == WarriorState.TurnedOff)
            return;
        if (BattleManager.Instance.IsGameFinished)
            State = WarriorState.TurnedOff;
        _timer += Clock.Step;
    }

    private void Turn()
    {
        float step = Ease.Toward(0, _turnLeft, _angularSpeed * Clock.Step);
        _rotatedPart.Rotation *= Ease.FromAngles(0, step, 0);
        _turnLeft -= step;
        if (_turnLeft == 0)
            State = _usePreLaunchFxWithDelay ? WarriorState.PreLaunching : WarriorState.Launching;
    }

    private void Launch()
    {
        if (_rocketsToLaunch.Count == 0)
        {
            _rocketsToLaunch.AddRange(_rocketsToReuse);
            _rocketsToReuse.Clear();
        }
        if (_rocketsToLaunch.Count == 0)
        {
            State = WarriorState.TurnedOff;
            return;
        }
        Shot shot = _rocketsToLaunch[0];
        _rocketsToLaunch.RemoveAt(0);
        Game.Rocket rocket = shot.rocket;
        rocket.Object.Position = shot.position;
        rocket.Object.LookAt(_targetPoint!.Object.Position);
        rocket.UseDirectionFromObject();
        rocket.Explodable.OverrideDamageParameters(_damage, _force, _damageType);
        if (!shot.isSpawned)
            rocket.OnSpawn(null, null!);
        shot.isSpawned = true;
        rocket.Object.IsActive = true;
        rocket.Init();
        rocket.Health!.Revive();
        shot.target = _targetPoint;
        _rocketsToReuse.Add(shot);
        _syncEffectsInt.IncreaseValue(Fx_Play_Fire_Count);
        State = WarriorState.Reloading;
    }

    private void OnRocketDestroyed(Shot shot)
    {
        if (NetworkEnviroment.IsClient || !shot.target.Exists())
            return;
        shot.target.SetMarkerEnabled(false);
        if (Vector3.Distance(shot.target.Object.Position, shot.rocket.Object.Position) > _pointHitRadius)
            return;
        shot.target.StartContinuousDamage();
        shot.target.OnHitWithRocket();
    }
}
