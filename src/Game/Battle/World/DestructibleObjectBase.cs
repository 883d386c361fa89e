namespace Game;

/// <summary>A level prop that breaks.</summary>
public abstract class DestructibleObjectBase : FastBehaviour
{
    /// <summary>The child that holds the colliders which feel a vehicle.</summary>
    [Authored]
    private string _damageSensorPath = "";

    [Authored]
    private Fragility _fragility;

    public string DamageSensorPath => _damageSensorPath;
    public Fragility Fragility => _fragility;
}
