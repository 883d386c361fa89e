/*
 * Runs one repair coroutine per character, started by Modify and stopped by RevertModifications.
 * The asset is shared, so the coroutine gets its character, vehicle and percentage as arguments
 * and doesn't depend on the level index, which the next activation may change.
 */
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Repairs the vehicle that the character sits in.</summary>
public sealed class AddHealthEquipmentModificator : AbstractModificator
{
    public sealed class UpgradeData : ModificatorUpgradeData
    {
        /// <summary>Repaired per second, in percent of the vehicle's maximum health.</summary>
        public float Percent = 5;
    }

    [Authored]
    private FxId _vehicleEffect;
    public UpgradeData[] ModificatorUpgrades = [];

    // The running repairs by character, because several characters can have this perk.
    private readonly ConditionalWeakTable<Character, Coroutine> _routines = [];

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => false;

    public override IReadOnlyList<ModificatorUpgradeData> GetModificatorUpgrades() => ModificatorUpgrades;

    public override void Modify(Character character)
    {
        if (IsClientBehaviour(character) || !character.IsInsideVehicle())
            return;
        // Sets the shared level index for this character, so it must come right before the upgrade
        // is read. With three upgrades, hero level 1 gives index 0 and level 7 gives index 2.
        UseUpgrades(character);
        if (
            GetCurrentModificatorUpgrade(ModificatorUpgrades) is not { } level
            || character.controllable.sync.controllable.OrNull()?.ConnectedVehicle.OrNull() is not { } vehicle
        )
            return;
        // Stops the earlier repair before its entry is replaced. Otherwise both would run, and the
        // old one could no longer be stopped from here.
        RevertModifications(character);
        _routines.AddOrUpdate(
            character,
            BattleManager.Instance.Run(Repair(character, vehicle, level.Percent))
        );
    }

    private IEnumerator<Wait> Repair(Character character, Vehicle vehicle, float percent)
    {
        Health? health = vehicle.Object.Get<Health>();
        EffectLogic? effects = vehicle.Object.Get<EffectLogic>();
        // Counted from the start in physics steps, so that the repair is as fast at every frame rate.
        for (double next = Clock.Now; character.Exists() && !character.IsDead && health.Exists(); )
        {
            // Leaving the vehicle, or full health, only pauses the repair. It goes on when the
            // character sits in the same vehicle again or it gets damaged.
            if (
                character.IsInsideVehicle()
                && character.CurrentControllable?.ConnectedVehicle == vehicle
                && !health.IsDead
                && health.GetValue() < health.GetMaxValue()
            )
            {
                // The share is cut to a whole number: 5 percent of 250 is 12.5, so 12 is added.
                health.SetValue(
                    health.GetValue() + (int)(health.GetMaxValue() / 100f * percent),
                    ImpactDealer.empty
                );
                if (_vehicleEffect.value > 0)
                    effects.OrNull()?.Play(_vehicleEffect, 0, 1, default, Quaternion.Identity);
            }
            // Moves on from the planned time, not the current one, so delays don't add up. After a
            // long stall, missed repairs follow at once.
            next++;
            while (Clock.Now < next)
                yield return Wait.Step;
        }
    }

    public override void RevertModifications(Character character)
    {
        if (_routines.TryGetValue(character, out Coroutine? routine))
            routine.Stop();
    }
}
