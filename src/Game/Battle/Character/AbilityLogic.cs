namespace Game.CharacterLogic;

/// <summary>One of the two ability slots.</summary>
public sealed class AbilityLogic : AbstractLogic
{
    [Authored]
    private bool _isFirstAbility;

    public bool IsFirstAbility => _isFirstAbility;

    /// <summary>None while the slot is empty.</summary>
    public AbstractAbility? Ability { get; private set; }
}
