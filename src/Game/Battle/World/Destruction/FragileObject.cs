namespace Game;

/// <summary>Destroyed by the slightest contact.</summary>
public sealed class FragileObject : VanishingObject
{
    protected override void OnAwake()
    {
        base.OnAwake();
        Object.Get<Health>()!.SetMaxValue(1);
    }
}
