namespace Game;

/// <summary>The trigger volume of a domination or neutral point, in which every character counts.</summary>
public sealed class DominationPointEntrance : PointEntrance
{
    protected internal override void OnFixedUpdateEvent()
    {
        while (RemoveFirstDead()) { }
        Recalculate();
    }
}
