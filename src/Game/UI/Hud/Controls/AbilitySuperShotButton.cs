/*
 * Looks on each update for an ability that asks for its super shot button, the first slot taking
 * precedence over the second, and takes the icon, visibility and dimming from it.
 */
namespace Game.UI;

/// <summary>Fires the single powerful shot that an ability has prepared.</summary>
public sealed class AbilitySuperShotButton : ActionButton
{
    [Authored]
    private Sprite? _defaultSprite;

    /// <summary>
    /// The state last passed to UpdateColor, so that colours are set only when it changes.
    /// </summary>
    private bool _localDisabledState;

    public override void UpdateState(Character target, bool immediately)
    {
        base.UpdateState(target, immediately);
        AbstractAbility? ability = Wants(target.firstAbility) ?? Wants(target.secondAbility);
        _icon.Sprite = ability == null ? null : ability.GetSuperShotButtonIcon() ?? _defaultSprite;
        SetActive(ability != null && !IsSpectator);
        if (ability == null || ability.IsSuperShotButtonDisabled == _localDisabledState)
            return;
        _localDisabledState = ability.IsSuperShotButtonDisabled;
        UpdateColor(_localDisabledState, false);
    }

    private static AbstractAbility? Wants(AbilityLogic? slot) =>
        slot.OrNull()?.Ability.OrNull() is { ShouldShowSuperShotButton: true } ability ? ability : null;
}
