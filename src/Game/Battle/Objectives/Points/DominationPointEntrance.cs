namespace Game;

/// <summary>The volume of a domination or neutral point: everybody counts.</summary>
public sealed class DominationPointEntrance : PointEntrance
{
    protected internal override void OnFixedUpdateEvent()
    {
        while (RemoveFirstDead()) { }
    }
}
