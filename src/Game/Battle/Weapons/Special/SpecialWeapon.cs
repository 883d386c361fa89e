namespace Game;

/// <summary>A weapon that an ability puts into the hand: no fire cone, no buffs of its own to replace.</summary>
public abstract class SpecialWeapon : AbstractWeapon;
