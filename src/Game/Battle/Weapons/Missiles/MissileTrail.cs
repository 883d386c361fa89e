namespace Game;

/// <summary>Follows a missile with trails.</summary>
public sealed class MissileTrail : Component
{
    [Authored]
    private float _destroyTime = 5;

    /// <summary>The first moment leaves no streak.</summary>
    [Authored]
    private float _trailsEnableDelay = 0.1f;

    [Authored]
    private float _distancePerTile = 1;

    private readonly List<Trail> _trails = [];
    private SceneObject? _missile;
    private Vector3 _initalPosition;
    private bool _isTrailsEnabled;
    private float _time;

    /// <summary>Belongs to this missile from now on.</summary>
    public void OnSpawn(SceneObject missile)
    {
        _missile = missile;
        Object.GetAll(_trails, Search.Below, true);
        Object.IsActive = false;
    }

    /// <summary>Begins to follow.</summary>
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
                // The picture is laid out by the way flown, however long the ribbon is.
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
