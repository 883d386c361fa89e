/*
 * Hide remembers the owner and listens to his health. A loss of health or disabling the component
 * calls the subclass's DropAbility, which ends its own state and calls Show to undo Hide.
 */
namespace Game;

/// <summary>Makes its owner invisible and unable to shoot until he takes damage.</summary>
public abstract class StealthAbility : AbstractAbility
{
    protected Character? _hiddenOwner;

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    protected void Hide(Character owner)
    {
        _hiddenOwner = owner;
        owner.battleLogic.sync.TurnOnInvisibility(this);
        owner.battleLogic.sync.disableAbilitiesAndWeapons = true;
        owner.Health.onValueChanged += OnHealthChanged;
    }

    protected void Show()
    {
        if (_hiddenOwner is not { } owner)
            return;
        // Cleared first, so a repeated Show returns early and each Hide is undone once.
        _hiddenOwner = null;
        owner.Health.onValueChanged -= OnHealthChanged;
        owner.battleLogic.sync.TurnOffInvisibility(this);
        owner.battleLogic.sync.disableAbilitiesAndWeapons = false;
    }

    protected abstract void DropAbility();

    private void OnHealthChanged(Health.ChangeInfo info)
    {
        // Healing and changes of zero don't reveal the owner.
        if (!info.increased && info.delta != 0)
            DropAbility();
    }

    protected override void OnDisabled() => DropAbility();
}
