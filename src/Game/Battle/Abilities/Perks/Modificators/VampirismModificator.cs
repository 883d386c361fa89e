/*
 * Runs after the character has damaged someone: reads the last damage dealt, takes the percentage
 * of the current upgrade level and adds the result to his health. The health gained is final, so
 * there is nothing to revert.
 */
namespace Game;

/// <summary>Heals the character by a share of the damage he deals.</summary>
public sealed class VampirismModificator : AbstractModificator
{
    public sealed class UpgradeData : ModificatorUpgradeData
    {
        public float PrimaryWeaponPercent = 5;
        public float SecondaryWeaponPercent = 5;
    }

    [Authored]
    private FxId _effect;
    public UpgradeData[] ModificatorUpgrades = [];

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => false;

    public override IReadOnlyList<ModificatorUpgradeData> GetModificatorUpgrades() => ModificatorUpgrades;

    public override void Modify(Character character)
    {
        if (IsClientBehaviour(character))
            return;
        UseUpgrades(character);
        if (GetCurrentModificatorUpgrade(ModificatorUpgrades) is not { } level)
            return;
        // Judged by the weapon in hand now; anything but the primary weapon gets the secondary
        // percentage.
        bool isPrimary = character.weapon.ActiveWeapon == character.weapon.PrimaryWeapon;
        float percent = isPrimary ? level.PrimaryWeaponPercent : level.SecondaryWeaponPercent;
        // Fractions are cut off: 250 damage at 5 percent gives 12.5, so 12 health, and damage
        // below 20 gives none.
        int taken = (int)(character.LastDamageInflictedToOtherPlayer / 100f * percent);
        character.Health.SetValue(character.Health.GetValue() + taken, ImpactDealer.empty);
        Show(character, _effect, 0);
    }
}
