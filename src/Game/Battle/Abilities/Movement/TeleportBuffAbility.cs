/*
 * Adds a slowing buff to the jump of the base class. The base Use reads distance and height
 * through Level, which here returns an entry of this class's own upgrades, and calls OnLanded
 * after the jump, never on clients.
 */
using KNet;

namespace Game;

/// <summary>A teleport that slows down the enemies around the place of landing.</summary>
public sealed class TeleportBuffAbility : TeleportAbility
{
    public new sealed class UpgradeData : TeleportAbility.UpgradeData
    {
        public float SlowDownRadius = 4;
        public float SlowDownDuration = 1;
        public float SlowDownMultipler = 1;
    }

    [Authored]
    public new UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private BuffId _buff;

    private readonly List<Character> _around = [];

    protected override TeleportAbility.UpgradeData? Level => GetCurrentAbilityUpgrade(AbilityUpgrades);

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    /// <summary>
    /// Also runs when no landing place was found; the circle then lies around the spot where the
    /// owner stayed. Level is typed as the base data, so the pattern is needed to reach the
    /// slowdown values.
    /// </summary>
    protected override void OnLanded(Character owner)
    {
        if (
            Level is not UpgradeData level
            || AbilitiesConfig.Instance.GetBuffForModification(_buff) is not { } buff
        )
            return;
        (buff.mult, buff.duration) = (level.SlowDownMultipler, level.SlowDownDuration);
        ImpactDealer dealer = new() { character = owner };
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        CharactersAround.Find(owner.Object.Position, level.SlowDownRadius, _around);
        foreach (Character enemy in _around)
            if (!enemy.IsFriend(owner))
                enemy.buffLogic.ApplyAbilityGeneratedBuff(buff, now, dealer, Id, 0);
    }
}
