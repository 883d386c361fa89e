/*
 * Lists the configured abilities that have data and attaches fresh account data to each whenever
 * the list is loaded. Opening an ability yields its upgrades as the detail list.
 */
namespace Game.UI;

/// <summary>Lists the abilities, each with its upgrades.</summary>
public sealed class GearScreenAbilitiesTab : AbstractScreenTab
{
    public override bool HasNewData =>
        ItemsData.OfType<AbilityData>().Any(ability => Account.Instance.IsNewAbility(ability.id));

    protected override object?[] GetItemsData() =>
        [
            .. GameConfig
                .Instance.abilities.Select(entry => AbilitiesConfig.Instance.GetAbility(entry.id))
                .OfType<AbilityData>()
                .Select(ability =>
                {
                    ability.accountData = new(ability);
                    ability.showUpgradeCounter = true;
                    return ability;
                }),
        ];

    /// <summary>
    /// Returns null for anything but an ability. Each upgrade is given the id of its ability first,
    /// so that it can be traced back to it once it stands alone in the list.
    /// </summary>
    protected override object?[]? GetActiveItemData(object? item)
    {
        if (item is not AbilityData ability)
            return null;
        foreach (AbilityData.Upgrade upgrade in ability.upgrades)
            upgrade.parent = ability.id;
        return ability.upgrades;
    }
}
