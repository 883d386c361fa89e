namespace Game;

/// <summary>The model of a weapon in a battle.</summary>
public class WeaponGeometry : FastBehaviour
{
    public virtual void Init(AbstractWeapon weapon) { }
}
