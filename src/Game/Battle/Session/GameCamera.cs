using Game.UI.GameScreenComponents;

namespace Game;

/// <summary>
/// The top-down camera of a battle: rotates with the hero, adjusts height and tilt to the weapon or vehicle, and
/// shakes.
/// </summary>
public sealed class GameCamera : Component
{
    public enum ZoomMode
    {
        Character,

        /// <summary>In a vehicle seat or at a mounted gun.</summary>
        Controllable,
        Count,
    }

    public struct ZoomParams
    {
        public float heigth;
        public float offset;

        /// <summary>In degrees.</summary>
        public float slope;
    }

    // The level must not extend into the upper part of the view: the limit is 22.5 degrees above the centre.
    private const float HorizonAngle = 22.5f;
    private const float HorizonCosine = 0.9238795f;
    private const float MinFar = 10;
    private const float MaxFar = 500;

    [Authored]
    private Camera _camera = null!;

    [Authored]
    private Listener? _listener;

    /// <summary>At the followed character's position, rotated about the vertical axis.</summary>
    [Authored]
    private SceneObject _targetHolder = null!;

    /// <summary>Tilted and moved back.</summary>
    [Authored]
    private SceneObject _offsetHolder = null!;

    /// <summary>Moved up; holds the camera.</summary>
    [Authored]
    private SceneObject _cameraHolder = null!;

    // Smoothing time in seconds, and maximum speed per second.
    [Authored]
    private float _directionSmoothTime = 0.1f;

    [Authored]
    private float _directionMaxSpeed = 360;

    [Authored]
    private float _directionMaxSpeedInControllable = 360;

    [Authored]
    private float _slopeSmoothTime = 0.1f;

    [Authored]
    private float _slopeMaxSpeed = 360;

    [Authored]
    private float _heigthSmoothTime = 0.1f;

    [Authored]
    private float _heigthMaxSpeed = 10;

    [Authored]
    private float _offsetSmoothTime = 0.1f;

    [Authored]
    private float _offsetMaxSpeed = 10;

    /// <summary>Indexed by zoom mode.</summary>
    [Authored]
    private ZoomParams[] _zoomParams = [];

    /// <summary>Distance in metres from which explosions don't shake the camera.</summary>
    [Authored]
    private float _maxShakeDistance = 10;

    [Authored]
    private Vector3 _shakeAmplitude = Vector3.One;

    /// <summary>Angle in radians that each axis covers during a shake.</summary>
    [Authored]
    private Vector3 _shakePeriod = Vector3.One;

    [Authored]
    private float _minShakeTime = 0.2f;

    [Authored]
    private float _maxShakeTime = 1;

    [Authored]
    private float _nudgePower = 0.3f;

    private Vector3 _prevPosition;
    private float _directionVelocity,
        _slopeVelocity,
        _heigthVelocity,
        _offsetVelocity;
    private bool _isShaking;
    private float _shakeTime,
        _shakeTimer,
        _shakePower;
    private Vector3 _shakeRandom,
        _shakeOffset;

    public Camera Camera => _camera;

    /// <summary>Set by the HUD, which exists before any level.</summary>
    public SpectatorController? SpectatorController { get; set; }

    /// <summary>In degrees.</summary>
    public Vector3 CameraRotation => _targetHolder.Angles;

    /// <summary>Called late in each frame.</summary>
    /// <param name="target">The character to follow; null leaves the camera where it is.</param>
    /// <param name="immediately">Disables smoothing.</param>
    public void UpdateCamera(Character? target, bool immediately, bool enableSkyBox, float lowestHeight)
    {
        UpdateShake();
        target = target.OrNull();
        if (target != null)
            Follow(target, immediately);
        UpdateFrustum(lowestHeight);
        _targetHolder.Position = _prevPosition + _shakeOffset;
        if (_listener.Exists())
        {
            _listener.Object.Position = target?.Object.Position ?? Object.Position;
            _listener.Object.Rotation = Object.Rotation;
        }
        _camera.Clear = enableSkyBox ? ClearMode.Sky : ClearMode.Color;
    }

    private void Follow(Character target, bool immediately)
    {
        bool isSeated = target.controllable.OrNull()?.sync.controllable.Exists() ?? false;
        int mode = (int)(isSeated ? ZoomMode.Controllable : ZoomMode.Character);
        ZoomParams zoom = mode < _zoomParams.Length ? _zoomParams[mode] : default;
        float dt = Clock.RealDelta;

        bool followsFacing = UsesCharacterDirection(target, isSeated);
        float yaw = followsFacing ? target.Object.Angles.Y : target.input.Direction;
        if (!immediately)
            yaw = Ease.DampAngle(
                _targetHolder.Angles.Y,
                yaw,
                ref _directionVelocity,
                _directionSmoothTime,
                followsFacing ? _directionMaxSpeedInControllable : _directionMaxSpeed,
                dt
            );
        _targetHolder.Angles = new(0, yaw, 0);
        _prevPosition = target.Object.Position;

        AbstractWeaponSettings? held = target.weapon.OrNull()?.ActiveWeapon.OrNull()?.GetSettings(target);
        float slope = zoom.slope * (held?.cameraSlopeMult ?? 1),
            offset = zoom.offset * (held?.cameraOffsetMult ?? 1),
            heigth =
                zoom.heigth
                * (held?.cameraHeightMult ?? 1)
                * (target.modificators.OrNull()?.CameraHeightMult ?? 1);
        if (!immediately)
        {
            slope = Ease.DampAngle(
                _offsetHolder.LocalAngles.X,
                slope,
                ref _slopeVelocity,
                _slopeSmoothTime,
                _slopeMaxSpeed,
                dt
            );
            heigth = Ease.Damp(
                _cameraHolder.LocalPosition.Z,
                heigth,
                ref _heigthVelocity,
                _heigthSmoothTime,
                _heigthMaxSpeed,
                dt
            );
            offset = Ease.Damp(
                _offsetHolder.LocalPosition.Z,
                offset,
                ref _offsetVelocity,
                _offsetSmoothTime,
                _offsetMaxSpeed,
                dt
            );
        }
        _offsetHolder.LocalAngles = new(slope, 0, 0);
        _offsetHolder.LocalPosition = new(0, 0, offset);
        _cameraHolder.LocalPosition = new(0, 0, heigth);
    }

    /// <summary>
    /// Whether the camera uses the character's own direction instead of the player's input: for other players, and
    /// while the local player enters a seat.
    /// </summary>
    private bool UsesCharacterDirection(Character target, bool isSeated)
    {
        bool isOwnView =
            !LocalSettings.Instance.IsSpectator || (SpectatorController.OrNull()?.IsCameraFixed ?? false);
        return isOwnView && (!target.battleLogic.isLocal || isSeated && !target.controllable!.sync.isInside);
    }

    /// <summary>Sets the far clipping plane to the lowest ground that can be visible.</summary>
    private void UpdateFrustum(float lowestHeight)
    {
        float angle = (_offsetHolder.LocalAngles.X - HorizonAngle) * (MathF.PI / 180);
        float height = _cameraHolder.Position.Y - lowestHeight;
        float far = height / Math.Max(Trig.Sin(angle), 0.01f) * HorizonCosine;
        _camera.Far = Quality.ShadowDistance = Math.Clamp(far, MinFar, MaxFar);
    }

    /// <summary>Shakes the camera, depending on the distance to the source.</summary>
    public void Shake(Vector3 sourcePosition, float power)
    {
        if (power < 0)
            return;
        _isShaking = true;
        float near = Math.Clamp(
            1 - Vector3.Distance(Object.Position, sourcePosition) / _maxShakeDistance,
            0,
            1
        );
        _shakeRandom = new(
            Rng.Effects.Range(0, 2 * MathF.PI),
            Rng.Effects.Range(0, 2 * MathF.PI),
            Rng.Effects.Range(0, 2 * MathF.PI)
        );
        _shakeTime = near * power * Rng.Effects.Range(_minShakeTime, _maxShakeTime);
        _shakeTimer = 0;
        _shakePower = Math.Max(1, near * power);
    }

    /// <summary>A short shake. It doesn't interrupt a running one.</summary>
    public void Nudge()
    {
        if (!_isShaking)
            Shake(Object.Position, _nudgePower);
    }

    private void UpdateShake()
    {
        if (!_isShaking)
        {
            _shakeOffset = Vector3.Zero;
            return;
        }
        _shakeTimer += Clock.Delta;
        _isShaking = _shakeTimer < _shakeTime;
        if (!_isShaking)
            return;
        float part = _shakeTimer / _shakeTime;
        Vector3 phase = _shakeRandom + part * _shakePeriod;
        _shakeOffset =
            new Vector3(Trig.Sin(phase.X), Trig.Sin(phase.Y), Trig.Sin(phase.Z))
            * _shakeAmplitude
            * ((1 - part) * _shakePower);
    }
}
