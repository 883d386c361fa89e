namespace Game;

/// <summary>A mine that disables vehicles.</summary>
public sealed class TeslaMineAbility : SlowingMineAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Damage = 1;
        public float VehicleDamage = 1;
        public float DisableVehicleDuration = 1;
        public float Cooldown = 1;
        public int StackAmount = 1;
        public float StackCooldown = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    protected override void HandleOnThrow(AbstractMissile missile)
    {
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
        {
            if (missile.Object.GetBelow<MineActivationTrigger>(true) is { } trigger)
                trigger.DisableVehicles((int)MathF.Round(level.DisableVehicleDuration));
            else
                Logger.LogError("Tesla mine ability - missile has no Mine Activation Trigger");
            SlowdownDebuff.modificationType = BuffData.ModificationType.MultAdd;
            SlowdownDebuff.type = BuffData.Type.Movement;
            (SlowdownDebuff.mult, SlowdownDebuff.add, SlowdownDebuff.duration) = (
                0.5f,
                0,
                level.DisableVehicleDuration
            );
            OverrideBuffs(missile.Explodable, [new() { abilityId = Id, buffData = SlowdownDebuff }]);
            missile.Explodable.OverrideDamageParametersExt((int)level.Damage, (int)level.VehicleDamage);
        }
        base.HandleOnThrow(missile);
    }
}
