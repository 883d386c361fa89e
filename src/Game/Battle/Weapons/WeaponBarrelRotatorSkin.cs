namespace Game;

/// <summary>A model whose barrel spins while the weapon fires.</summary>
public sealed class WeaponBarrelRotatorSkin : WeaponGeometry
{
    /// <summary>Degrees a frame that each second of firing adds.</summary>
    [Authored]
    private float _angularAcceleration = 10;

    /// <summary>Part of the speed that a frame leaves.</summary>
    [Authored]
    private float _drag = 0.9f;

    /// <summary>Battle milliseconds after a shot in which the barrel still speeds up.</summary>
    [Authored]
    private int _deltaTime = 100;

    [Authored]
    private SceneObject _rotator = null!;

    private AbstractWeapon? _weapon;
    private float _currentAngularSpeed;

    public override void Init(AbstractWeapon weapon)
    {
        _weapon = weapon;
        if (!KNet.NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    protected internal override void OnUpdateEvent()
    {
        if (
            _weapon is { LastShotTiming: > 0 }
            && KNet.NetworkEnviroment.TimeManager.CurrentTime - _weapon.LastShotTiming <= _deltaTime
        )
            _currentAngularSpeed += _angularAcceleration * deltaTime;
        _currentAngularSpeed *= _drag;
        if (_currentAngularSpeed > 0.01f)
            _rotator.LocalAngles = new(
                0,
                0,
                AngleUtils.Normalize360(_rotator.LocalAngles.Z + _currentAngularSpeed)
            );
    }
}
