namespace Game;

/// <summary>A point that is captured by standing in it, with speeds in progress per second.</summary>
public abstract class PlainPoint : Component
{
    [Authored]
    private DominationPointEntrance _entrance = null!;

    [Authored]
    protected float _captureBasicSpeed;

    [Authored]
    protected float _capturePerPlayerSpeed;

    [Authored]
    protected float _uncaptureBasicSpeed;

    [Authored]
    protected float _uncapturePerPlayerSpeed;

    [Authored]
    protected float _uncaptureAutoSpeed;

    public DominationPointEntrance Entrance => _entrance;
    public int AttackersInside => _entrance.AttackersInside;
    public int DefendersInside => _entrance.DefendersInside;
}
