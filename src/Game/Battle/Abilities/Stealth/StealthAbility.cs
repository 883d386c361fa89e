using KNet;

namespace Game;

/// <summary>Hides its owner; nobody aims at who is hidden.</summary>
public abstract class StealthAbility : AbstractAbility
{
    private bool _wasHidden;

    protected Character? _hiddenOwner;

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void UpdateLogic(Character owner)
    {
        base.UpdateLogic(owner);
        bool isHidden = owner.battleLogic.sync.IsHiddenByInvisibility;
        if (isHidden)
            owner.BattleEntity.isTarget = false;
        else if (_wasHidden)
            owner.BattleEntity.isTarget = !owner.dash.IsActive;
        _wasHidden = isHidden;
    }

    /// <summary>Any damage ends it.</summary>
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
        _hiddenOwner = null;
        owner.Health.onValueChanged -= OnHealthChanged;
        owner.battleLogic.sync.TurnOffInvisibility(this);
        owner.battleLogic.sync.disableAbilitiesAndWeapons = false;
    }

    protected abstract void DropAbility();

    private void OnHealthChanged(Health.ChangeInfo info)
    {
        if (!info.increased && info.delta != 0)
            DropAbility();
    }

    protected override void OnDisabled() => DropAbility();
}
