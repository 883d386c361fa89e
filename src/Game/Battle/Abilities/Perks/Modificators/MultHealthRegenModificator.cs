/*
 * Each activation takes at most one of three steps: forget the last damage, set the regeneration
 * factor, or show the effect. The factor is stored under this modificator and dropped on revert.
 */
namespace Game;

/// <summary>
/// Speeds up health regeneration. If the character reloads after taking damage, regeneration starts without delay.
/// </summary>
public sealed class MultHealthRegenModificator : AbstractModificator
{
    public sealed class UpgradeData : ModificatorUpgradeData
    {
        public float Mult = 2;
    }

    [Authored]
    private FxId _effect;
    public UpgradeData[] ModificatorUpgrades = [];

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => true;

    public override IReadOnlyList<ModificatorUpgradeData> GetModificatorUpgrades() => ModificatorUpgrades;

    public override void Modify(Character character)
    {
        Health health = character.Health;
        if (IsClientBehaviour(character) || health.IsImmune())
            return;
        UseUpgrades(character);
        if (GetCurrentModificatorUpgrade(ModificatorUpgrades) is not { } level)
            return;
        // The order decides: a reload after damage takes precedence, and the effect appears only
        // once the factor is in force. With Mult 2 and a multiplier of 1, one activation sets the
        // factor; a later one that reads 2 shows the effect if health is below its maximum.
        if (character.reload.OrNull()?.sync.isReloading == true && health.DealtDamageTiming > 0)
            health.ForgetDamageTime();
        else if (character.modificators.HealthRegenerationMult != level.Mult)
            character.modificators.healthRegenerationMultMod.Multiply(this, level.Mult);
        else if (health.GetValue() < health.GetMaxValue())
            Show(character, _effect, 0);
    }

    public override void RevertModifications(Character character) =>
        character.modificators.healthRegenerationMultMod.DropMultiply(this);
}
