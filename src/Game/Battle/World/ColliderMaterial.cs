namespace Game;

/// <summary>What a hit on a collider does: damage, armour, force.</summary>
public class ColliderMaterial : FastBehaviour
{
    /// <summary>Whose body it is.</summary>
    [Authored]
    public Character? character;

    /// <summary>Whose hull it is.</summary>
    [Authored]
    public Vehicle? vehicle;
}
