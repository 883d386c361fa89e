namespace Game;

/// <summary>
/// A weapon used by an ability or a vehicle that neither has a cone of fire nor gives buffs to those it hits.
/// </summary>
public abstract class SpecialWeapon : AbstractWeapon;
