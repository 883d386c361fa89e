using KNet;

namespace Game;

/// <summary>
/// A part of a perk: changes a character when the perk is activated. The same asset serves all characters with the
/// perk, so state that belongs to one character must be stored by character.
/// </summary>
public abstract class AbstractModificator : Asset
{
    /// <summary>The parameters of a modificator at one hero level.</summary>
    public abstract class ModificatorUpgradeData;

    /// <summary>
    /// Index of the level set by the last <see cref="HandleUpgradesOnSpawn"/>; -1 for modificators without levels.
    /// </summary>
    [NonSerialized]
    public int upgradeIndex = -1;

    public abstract void Modify(Character character);

    public virtual void RevertModifications(Character character) { }

    /// <summary>Whether events that occur more than once may activate it, such as a reload.</summary>
    public abstract bool SupportsMultipleActivations { get; }

    /// <summary>Whether <see cref="RevertModifications"/> works. Perks with a time limit need that.</summary>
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

    /// <summary>Whether another peer decides about this character, and this one only shows him.</summary>
    protected static bool IsClientBehaviour(Character character) =>
        NetworkEnviroment.IsClientBehaviour(character.NetworkIdentity);

    protected static void Show(Character character, FxId effect, float seconds)
    {
        if (effect.value > 0 && !IsClientBehaviour(character))
            character.effect.OrNull()?.Play(effect, seconds, 1, default, Quaternion.Identity);
    }
}
