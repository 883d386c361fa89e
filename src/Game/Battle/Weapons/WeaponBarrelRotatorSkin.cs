namespace Game;

/// <summary>A weapon model whose barrel rotates while firing.</summary>
public sealed class WeaponBarrelRotatorSkin : WeaponGeometry
{
    /// <summary>Rotation speed in degrees per frame gained per second of firing.</summary>
    [Authored]
    private float _angularAcceleration = 10;

    /// <summary>Factor applied to the rotation speed each frame.</summary>
    [Authored]
    private float _drag = 0.9f;

    /// <summary>Milliseconds after a shot during which the barrel still accelerates.</summary>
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
