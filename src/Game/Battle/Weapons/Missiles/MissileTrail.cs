namespace Game;

/// <summary>Draws the trail behind a missile.</summary>
public sealed class MissileTrail : Component
{
    [Authored]
    private float _destroyTime = 5;

    /// <summary>Time between the throw and the start of the trail, in seconds.</summary>
    [Authored]
    private float _trailsEnableDelay = 0.1f;

    [Authored]
    private float _distancePerTile = 1;

    private readonly List<Trail> _trails = [];
    private SceneObject? _missile;
    private Vector3 _initalPosition;
    private bool _isTrailsEnabled;
    private float _time;

    /// <summary>Assigns the trail to a missile. Called once, because both are reused.</summary>
    public void OnSpawn(SceneObject missile)
    {
        _missile = missile;
        Object.GetAll(_trails, Search.Below, true);
        Object.IsActive = false;
    }

    /// <summary>Starts a new trail at the missile's position.</summary>
    public void Show()
    {
        Object.IsActive = false;
        if (!_missile.Exists())
            return;
        _initalPosition = Object.Position = _missile.Position;
        _time = 0;
        SetTrailsEnabled(false);
        Object.IsActive = true;
    }

    protected override void OnEnabled() => Physics.Interpolated += Follow;

    protected override void OnDisabled() => Physics.Interpolated -= Follow;

    /// <summary>Starts where the missile is in the picture.</summary>
    private void Follow()
    {
        if (_missile.Exists())
            Physics.ShowAt(Object, _missile.Position, Object.Rotation);
    }

    protected override void OnFrame()
    {
        _time += Clock.Delta;
        if (_time >= _destroyTime || !_missile.Exists())
        {
            SetTrailsEnabled(false);
            Object.IsActive = false;
            return;
        }
        Object.Position = _missile.Position;
        if (!_isTrailsEnabled && _time >= _trailsEnableDelay)
        {
            _initalPosition = Object.Position;
            SetTrailsEnabled(true);
            foreach (Trail trail in _trails)
                trail.Clear();
        }
        if (!_isTrailsEnabled)
            return;
        float tiles = Vector3.Distance(_initalPosition, Object.Position) / _distancePerTile;
        foreach (Trail trail in _trails)
            if (trail.Material is { Texture: not null } material)
            {
                // The number of texture repetitions grows with the distance flown, so that the texture isn't stretched.
                Vector4 old = material.Get<Vector4>(Material.TextureShiftId);
                material.Set(Material.TextureShiftId, new Vector4(tiles, old.Y, -tiles, old.W));
            }
    }

    private void SetTrailsEnabled(bool enabled)
    {
        _isTrailsEnabled = enabled;
        foreach (Trail trail in _trails)
            trail.Emits = enabled;
    }
}
