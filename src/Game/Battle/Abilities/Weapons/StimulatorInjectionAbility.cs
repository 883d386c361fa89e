namespace Game;

/// <summary>
/// Injects its owner with a drug that gives him several buffs: speed, aiming, reloading, rate of fire and accuracy.
/// </summary>
public sealed class StimulatorInjectionAbility : UseWeaponAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float MovementSpeedMult = 1;
        public float AimTimeMult = 1;
        public float ReloadTimeMult = 1;
        public float FireRateMult = 1;
        public float FireConeMult = 1;
        public float Duration = 1;
        public float Cooldown = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    // Each buff must belong to another family, because only one buff of a family has an effect.
    [Authored]
    public BuffData MovementSpeedBuff = new(),
        AimTimeBuff = new(),
        FireRateBuff = new(),
        FireConeBuff = new(),
        ReloadBuff = new();

    private Character? _owner;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Duration ?? 0;

    public override bool CanUse(Character owner) =>
        CanUseAbstractAbility(owner) && owner.CurrentControllable == null;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        base.OnSpawn(owner, ref freeNetworkId, skins);
        FillFromCatalogue(MovementSpeedBuff);
        FillFromCatalogue(AimTimeBuff);
        FillFromCatalogue(FireRateBuff);
        FillFromCatalogue(FireConeBuff);
        FillFromCatalogue(ReloadBuff);
    }

    protected override void Prepare(Character owner) => _owner = owner;

    public override void OnExternalUsageCall()
    {
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level || _owner.OrNull() is not { } owner)
            return;
        Apply(MovementSpeedBuff, 0, BuffData.Type.Movement, level.MovementSpeedMult);
        Apply(AimTimeBuff, 1, BuffData.Type.AimTimeMultiplier, level.AimTimeMult);
        Apply(FireRateBuff, 2, BuffData.Type.FireRate, level.FireRateMult);
        Apply(ReloadBuff, 3, BuffData.Type.ClipReload, level.ReloadTimeMult);
        Apply(FireConeBuff, 4, BuffData.Type.FireConeMultiplier, level.FireConeMult);

        void Apply(BuffData buff, int index, BuffData.Type type, float mult)
        {
            buff.modificationType = BuffData.ModificationType.MultAdd;
            (buff.type, buff.mult, buff.add) = (type, mult, 0);
            ApplyGeneratedBuffToOwner(owner, buff, index, level.Duration);
        }
    }
}
