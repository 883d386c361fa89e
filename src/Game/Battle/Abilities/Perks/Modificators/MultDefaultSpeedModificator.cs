/*
 * Applies the speed factor of the current upgrade level at once, shows the effect for the same
 * time and asks BattleManager to turn the modificator off afterwards. The perk's own timer isn't
 * needed for this.
 */
namespace Game;

/// <summary>When activated, the character runs faster for some seconds.</summary>
public sealed class MultDefaultSpeedModificator : AbstractModificator
{
    public sealed class UpgradeData : ModificatorUpgradeData
    {
        public float Mult = 1;

        /// <summary>How long the character runs faster, in seconds.</summary>
        public float TimeActivePerk = 3;
    }

    [Authored]
    private FxId _effect;
    public UpgradeData[] ModificatorUpgrades = [];

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => true;

    public override IReadOnlyList<ModificatorUpgradeData> GetModificatorUpgrades() => ModificatorUpgrades;

    public override void Modify(Character character)
    {
        UseUpgrades(character);
        // Without an upgrade level there is neither a factor nor a duration, so nothing happens.
        if (GetCurrentModificatorUpgrade(ModificatorUpgrades) is not { } level)
            return;
        character.modificators.basicSpeedMod.Multiply(this, level.Mult);
        Show(character, _effect, level.TimeActivePerk);
        // The list holds only this modificator, so the other modificators of the perk aren't
        // handed over to this timer.
        BattleManager.Instance.TurnOffCharacterPerks(character, level.TimeActivePerk, [this]);
    }

    public override void RevertModifications(Character character) =>
        character.modificators.basicSpeedMod.DropMultiply(this);
}
