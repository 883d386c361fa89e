namespace Game;

/// <summary>A mine whose victims can hardly move and take more damage.</summary>
public sealed class TrapMineAbility : SlowingMineAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Damage = 1;
        public float ReceivedDamageMult = 1;
        public float SlowdownDuration = 1;
        public float MovementSpeedMult = 1;
        public float Cooldown = 1;
        public int StackAmount = 1;
        public float StackCooldown = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    public BuffData TuvekShotDebuff = new();

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        FillFromCatalogue(TuvekShotDebuff);
        base.OnSpawn(owner, ref freeNetworkId, skins);
    }

    protected override void HandleOnThrow(AbstractMissile missile)
    {
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
        {
            Write(SlowdownDebuff, BuffData.Type.Movement, level.MovementSpeedMult);
            Write(TuvekShotDebuff, BuffData.Type.ReceivedDamageMultiplier, level.ReceivedDamageMult);
            missile.Explodable.BuffsToApply.buffsToApplyOverride =
            [
                new() { abilityId = Id, buffData = SlowdownDebuff },
                new()
                {
                    abilityId = Id,
                    buffIndex = 1,
                    buffData = TuvekShotDebuff,
                },
            ];
            missile.Explodable.OverrideDamageParametersExt((int)level.Damage, 0);

            void Write(BuffData buff, BuffData.Type type, float mult)
            {
                buff.modificationType = BuffData.ModificationType.MultAdd;
                (buff.type, buff.mult, buff.add, buff.duration) = (type, mult, 0, level.SlowdownDuration);
            }
        }
        base.HandleOnThrow(missile);
    }
}
