/*
 * Modify only subscribes to the character's health updates; the speed changes later, in
 * OnHealthUpdate. That handler applies the factor and starts a SpeedByDamage object as the timer,
 * whose destruction removes the factor again. Each character's level, timer and handler are kept
 * in a Boost, because this modificator is shared.
 */
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>For some seconds after being hit, the character runs faster.</summary>
public sealed class MultBasicSpeedModificator : AbstractModificator
{
    public sealed class UpgradeData : ModificatorUpgradeData
    {
        public float Mult = 1.2f;

        /// <summary>How long the character runs faster, in seconds.</summary>
        public float TimeActivePerk = 5;
    }

    /// <summary>The state of one character, because several characters can have this perk.</summary>
    private sealed class Boost
    {
        public UpgradeData? level;
        public SpeedByDamage? running;
        /// <summary>
        /// Kept in a field because unsubscribing needs the same delegate; a new lambda would not
        /// match.
        /// </summary>
        public Action onHit = null!;
    }

    [Authored]
    private SpeedByDamage? _speedByDamage;
    public UpgradeData[] ModificatorUpgrades = [];
    /// <summary>
    /// The keys are weak, so an entry doesn't keep its character in memory, although the handler in
    /// it refers to the character.
    /// </summary>
    private readonly ConditionalWeakTable<Character, Boost> _boosts = [];

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => true;

    public override IReadOnlyList<ModificatorUpgradeData> GetModificatorUpgrades() => ModificatorUpgrades;

    public override void Modify(Character character)
    {
        UseUpgrades(character);
        if (!_boosts.TryGetValue(character, out Boost? boost))
        {
            boost = new();
            boost.onHit = () => OnHealthUpdate(character, boost);
            _boosts.Add(character, boost);
        }
        boost.level = GetCurrentModificatorUpgrade(ModificatorUpgrades);
        // Removing a handler that isn't there does nothing, so this pair leaves exactly one
        // subscription however often the perk is activated.
        character.Health.onHealthUpdate -= boost.onHit;
        character.Health.onHealthUpdate += boost.onHit;
    }

    private void OnHealthUpdate(Character character, Boost boost)
    {
        // While a timer exists, further updates neither prolong the boost nor start a second one.
        if (boost.running.Exists() || boost.level is not { } level)
            return;
        character.modificators.basicSpeedMod.Multiply(this, level.Mult);
        boost.running = _speedByDamage?.Clone() ?? new SceneObject("SpeedByDamage").Add<SpeedByDamage>();
        // Clearing the field lets the next health update start a new boost.
        boost.running.DestroyVraper += () =>
        {
            boost.running = null;
            character.modificators.basicSpeedMod.DropAllMods(this);
        };
        boost.running.InitSpeedByDamage(level.TimeActivePerk);
    }

    public override void RevertModifications(Character character)
    {
        character.modificators.basicSpeedMod.DropAllMods(this);
        if (_boosts.TryGetValue(character, out Boost? boost))
            character.Health.onHealthUpdate -= boost.onHit;
    }
}
