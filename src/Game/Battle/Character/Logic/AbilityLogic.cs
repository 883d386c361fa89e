namespace Game.CharacterLogic;

/// <summary>One of the two ability slots: spawns the ability and forwards the character's life to it.</summary>
public sealed class AbilityLogic : AbstractLogic
{
    [Authored]
    private bool _isFirstAbility;
    private AbstractAbility? _ability;

    public bool IsFirstAbility => _isFirstAbility;
    public AbstractAbility? Ability => _ability;

    [Pending("a step of the ability")]
    public void UpdateAbilityLogic() { }

    [Pending("a frame of the ability")]
    public void UpdateAbilityVisual() { }
}
