using KNet;

namespace Game;

/// <summary>
/// Modifies a character when activated; some can revert the change. One instance serves all characters that have the
/// perk.
/// </summary>
public abstract class AbstractModificator : Asset
{
    /// <summary>Values for one hero level.</summary>
    public abstract class ModificatorUpgradeData;

    /// <summary>Level index of the character modified last, from 0; -1 for none.</summary>
    [NonSerialized]
    public int upgradeIndex = -1;

    public abstract void Modify(Character character);

    public virtual void RevertModifications(Character character) { }

    /// <summary>Whether repeating events may activate it.</summary>
    public abstract bool SupportsMultipleActivations { get; }

    /// <summary>Whether the change can be reverted, and so be temporary.</summary>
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

    /// <summary>Whether the character is a client-side copy that the server controls.</summary>
    protected static bool IsFollower(Character character) =>
        NetworkEnviroment.IsClientBehaviour(character.NetworkIdentity);

    protected static void Show(Character character, FxId effect, float seconds)
    {
        if (effect.value > 0 && !IsFollower(character))
            character.effect.OrNull()?.Play(effect, seconds, 1, default, Quaternion.Identity);
    }
}
