using KNet;

namespace Game;

/// <summary>
/// Changes one character when activated, and where it can, takes that back. One serves all characters that have it.
/// </summary>
public abstract class AbstractModificator : Asset
{
    /// <summary>The figures of one hero level.</summary>
    public abstract class ModificatorUpgradeData;

    /// <summary>The level of the last character it changed, from 0; -1 for none.</summary>
    [NonSerialized]
    public int upgradeIndex = -1;

    public abstract void Modify(Character character);

    public virtual void RevertModifications(Character character) { }

    /// <summary>Whether events that repeat may activate it.</summary>
    public abstract bool SupportsMultipleActivations { get; }

    /// <summary>Whether it can be for a time only.</summary>
    public abstract bool SupportsRevert { get; }

    public virtual void UseUpgrades(Character character) =>
        HandleUpgradesOnSpawn(Math.Max(character.battleLogic.spawnData.hero.level - 1, 0));

    public virtual IReadOnlyList<ModificatorUpgradeData> GetModificatorUpgrades() => [];

    public void HandleUpgradesOnSpawn(int level)
    {
        int count = GetModificatorUpgrades().Count;
        upgradeIndex = count == 0 ? -1 : Math.Clamp(level, 0, count - 1);
    }

    protected T? GetCurrentModificatorUpgrade<T>(T[] upgrades)
        where T : ModificatorUpgradeData => upgradeIndex == -1 ? null : upgrades[upgradeIndex];

    /// <summary>Others decide about this character.</summary>
    protected static bool IsFollower(Character character) =>
        NetworkEnviroment.IsClientBehaviour(character.NetworkIdentity);

    protected static void Show(Character character, FxId effect, float seconds)
    {
        if (effect.value > 0 && !IsFollower(character))
            character.effect.OrNull()?.Play(effect, seconds, 1, default, Quaternion.Identity);
    }
}
