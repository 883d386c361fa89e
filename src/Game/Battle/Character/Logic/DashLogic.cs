namespace Game.CharacterLogic;

/// <summary>The short burst that everybody has: starts it and turns the character along.</summary>
public sealed class DashLogic : AbstractLogic
{
    [Authored]
    private AbilityId _abilityId;

    [Authored]
    private float _animationTime = 1;

    [Authored]
    private float _blendInTime = 0.06f;

    [Authored]
    private float _blendOutTime = 0.2f;
    private AbstractAbility? _ability;

    public AbstractAbility? Ability => _ability;

    [Pending("dashes")]
    public void Use() { }
}
