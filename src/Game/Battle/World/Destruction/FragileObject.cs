namespace Game;

/// <summary>Breaks at the slightest touch and is gone.</summary>
public sealed class FragileObject : VanishingObject
{
    protected override void OnAwake()
    {
        base.OnAwake();
        Object.Get<Health>()!.SetMaxValue(1);
    }
}
