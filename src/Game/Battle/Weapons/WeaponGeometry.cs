namespace Game;

/// <summary>A weapon's model in battle.</summary>
public class WeaponGeometry : FastBehaviour
{
    public virtual void Init(AbstractWeapon weapon) { }
}
