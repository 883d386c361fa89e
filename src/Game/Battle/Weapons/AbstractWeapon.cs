namespace Game;

/// <summary>What a character holds and fires.</summary>
public abstract partial class AbstractWeapon : FastBehaviour
{
    /// <summary>Shots a second.</summary>
    [Pending("the template's own value")]
    public float FireRate => 0;

    [Pending("the template's own value")]
    public int ClipCapacity => 0;

    [Pending("the settings while running")]
    public AbstractWeaponSettings RunSettings => null!;

    [Pending("the settings while crouching")]
    public AbstractWeaponSettings CrouchSettings => null!;
}
