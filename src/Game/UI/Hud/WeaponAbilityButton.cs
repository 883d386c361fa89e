namespace Game.UI;

/// <summary>Uses the ability that belongs to the weapon in hand.</summary>
public sealed partial class WeaponAbilityButton : ActionButton
{
    [Pending("stands for the first ability")]
    public bool CallsFirstAbility => false;

    [Pending("stands for the second ability")]
    public bool CallsSecondAbility => false;
}
