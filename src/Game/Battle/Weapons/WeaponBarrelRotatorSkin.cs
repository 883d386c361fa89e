namespace Game;

/// <summary>A weapon model with a barrel that rotates while the weapon fires.</summary>
public sealed class WeaponBarrelRotatorSkin : WeaponGeometry
{
    /// <summary>The speed is in degrees per frame at this frame rate.</summary>
    private const float FrameRate = 60;

    /// <summary>How much the speed grows per second while firing.</summary>
    [Authored]
    private float _angularAcceleration = 10;

    /// <summary>The share of the speed that remains after such a frame.</summary>
    [Authored]
    private float _drag = 0.9f;

    /// <summary>How long the barrel accelerates after a shot, in milliseconds.</summary>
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
        float frames = deltaTime * FrameRate;
        _currentAngularSpeed *= MathF.Pow(_drag, frames);
        if (_currentAngularSpeed > 0.01f)
            _rotator.LocalAngles = new(
                0,
                0,
                AngleUtils.Normalize360(_rotator.LocalAngles.Z + _currentAngularSpeed * frames)
            );
    }
}
