namespace Game;

/// <summary>An injection that makes its owner better at everything for a while.</summary>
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

    // Each needs a family of its own, or only one of them counts.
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
        FillFromTable(MovementSpeedBuff);
        FillFromTable(AimTimeBuff);
        FillFromTable(FireRateBuff);
        FillFromTable(FireConeBuff);
        FillFromTable(ReloadBuff);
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
