/*
 * Gives each of the three postures its own factor in its own stat, all stored under this
 * modificator. A factor left at 1 changes nothing: with 0.5 for crouching and 1 for the others,
 * only crouching gets faster.
 */
namespace Game;

/// <summary>
/// Multiplies how long a weapon takes to reach the accuracy of a new posture (running, standing, crouching).
/// </summary>
public sealed class MultWeaponSettingsEnableTimeModificator : AbstractModificator
{
    [Authored]
    private float _multRun = 1;

    [Authored]
    private float _multStay = 1;

    [Authored]
    private float _multCrouch = 1;

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => true;

    public override void Modify(Character character)
    {
        character.modificators.runSettingsEnableTimeMultMod.Multiply(this, _multRun);
        character.modificators.staySettingsEnableTimeMultMod.Multiply(this, _multStay);
        character.modificators.crouchSettingsEnableTimeMultMod.Multiply(this, _multCrouch);
    }

    /// <summary>
    /// Each stat holds its factor separately, so one that Modify multiplies must also be dropped
    /// here.
    /// </summary>
    public override void RevertModifications(Character character)
    {
        character.modificators.runSettingsEnableTimeMultMod.DropMultiply(this);
        character.modificators.staySettingsEnableTimeMultMod.DropMultiply(this);
        character.modificators.crouchSettingsEnableTimeMultMod.DropMultiply(this);
    }
}
