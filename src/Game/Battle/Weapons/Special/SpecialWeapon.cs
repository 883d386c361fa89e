namespace Game;

/// <summary>
/// A weapon without a cone of fire, which gives no buffs to those it hits. Used by abilities and vehicles.
/// </summary>
public abstract class SpecialWeapon : AbstractWeapon;
