namespace Game;

/// <summary>Follows a missile with trails.</summary>
public sealed class MissileTrail : Component
{
    [Authored]
    private float _destroyTime = 5;

    [Authored]
    private float _trailsEnableDelay = 0.1f;

    [Authored]
    private float _distancePerTile = 1;

    [Pending("belongs to this missile")]
    public void OnSpawn(SceneObject missile) { }

    [Pending("begins to draw")]
    public void Show() { }
}
