namespace Game;

/// <summary>A firearm whose bullets hit at once.</summary>
[Pending("fires")]
public partial class ProjectileWeapon : AbstractWeapon;
