namespace Game;

/// <summary>
/// Base class of weapons that an ability puts into the hand. They have no fire cone and don't support <see
/// cref="AbstractWeapon.SetBuff"/>.
/// </summary>
public abstract class SpecialWeapon : AbstractWeapon;
