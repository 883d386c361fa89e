namespace Game.UI;

/// <summary>Replaces the second weapon's button for heroes with an ability instead.</summary>
public sealed class WeaponAbilityButton : AbilityButton
{
    [Authored]
    private Sprite? _defaultSprite;

    private bool _callsFirstAbility;
    private bool _callsSecondAbility;

    public bool CallsFirstAbility => _callsFirstAbility;
    public bool CallsSecondAbility => _callsSecondAbility;

    public override void UpdateState(Character target, bool immediately)
    {
        bool hide;
        Sprite? icon = _defaultSprite;
        if (target.IsInsideVehicle() || target.GetHeroData() is not { } hero)
        {
            Ability = null;
            _callsFirstAbility = _callsSecondAbility = false;
            hide = true;
        }
        else
        {
            _callsFirstAbility = hero.useFirstAbilityInsteadSecondaryWeapon;
            _callsSecondAbility = hero.useSecondaryAbilityInsteadSecondaryWeapon;
            if (_callsFirstAbility)
                Take(target.firstAbility);
            if (_callsSecondAbility)
                Take(target.secondAbility);
            hide = !_callsFirstAbility && !_callsSecondAbility && _shouldHide;
            if (hide)
                Ability = null;
        }
        base.UpdateState(target, immediately);
        _icon.Sprite = icon;
        SetActive(!hide && !IsSpectator);

        void Take(AbilityLogic? slot)
        {
            if (slot.OrNull()?.Ability.OrNull() is not { } ability)
                return;
            Ability = ability;
            icon = ability.GetActionButtonIcon();
        }
    }
}
