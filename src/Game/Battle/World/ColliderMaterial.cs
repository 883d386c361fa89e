namespace Game;

/// <summary>What a hit on a collider does: damage, armour, force.</summary>
public class ColliderMaterial : FastBehaviour { }
