/*
 * Reacts to a kill by detonating an explosion where the killed character stands. Modify checks the
 * circumstances of the kill, picks the current upgrade level, then configures and fires a clone of
 * the authored explosive. The clone is held by this asset and used again for later kills, so its
 * settings are written anew before each explosion.
 */
namespace Game;

/// <summary>Enemies killed with the primary weapon explode.</summary>
public sealed class KillExplosionModificator : AbstractModificator
{
    public sealed class UpgradeData : ModificatorUpgradeData
    {
        public float Damage = 1500;
        public float Radius = 5;
    }

    [Authored]
    private FxId _effect;

    [Authored]
    private Explodable? _explodable;
    public UpgradeData[] ModificatorUpgrades = [];

    /// <summary>
    /// The explosion, created once per battle. The reference is weak, because this asset outlives the battle and would
    /// keep its objects in memory.
    /// </summary>
    private readonly WeakReference<Explodable?> _instance = new(null);

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => true;

    public override IReadOnlyList<ModificatorUpgradeData> GetModificatorUpgrades() => ModificatorUpgrades;

    public override void Modify(Character character)
    {
        // The kill counts only if the owner is on foot and still holds the primary weapon when the
        // event arrives.
        if (
            IsClientBehaviour(character)
            || character.LastKilledCharacter.OrNull() is not { } killed
            || character.IsInsideVehicle()
            || character.weapon.ActiveWeapon.OrNull() is not { } weapon
            || weapon != character.weapon.PrimaryWeapon
        )
            return;
        UseUpgrades(character);
        if (GetCurrentModificatorUpgrade(ModificatorUpgrades) is not { } level || _explodable == null)
            return;
        // A clone is made on first use, and again once the old one was collected or its object no
        // longer exists.
        if (!_instance.TryGetTarget(out Explodable? explosion) || !explosion.Exists())
            _instance.SetTarget(explosion = _explodable.Clone());
        explosion.Damage = (int)level.Damage;
        explosion.CastRadius = explosion.Radius = level.Radius;
        explosion.DamageType = weapon.DamageType;
        // An effect id of zero or less means that no effect is played.
        if (_effect.value > 0)
            BattleManager.Instance.GlobalPlayNetworkFx(_effect, killed);
        explosion.Explode(killed.Object.Position, Quaternion.Identity, character);
    }
}
