namespace Game.UI;

/// <summary>Shows the legacy tiles for editing a preset. A click selects one tile per row.</summary>
public sealed class SampleLoadoutScreen : AbstractScreen
{
    private const string OtherSet = "B";

    [Authored]
    private InfiniteScrollContent _heroes = null!;

    [Authored]
    private InfiniteScrollContent _weapons = null!;

    [Authored]
    private InfiniteScrollContent _abilities = null!;

    [Authored]
    private LoadoutCustomizationHint _hint = null!;

    private readonly Dictionary<InfiniteScrollContent, int> _chosen = [];

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        foreach (InfiniteScrollContent list in (InfiniteScrollContent[])[_heroes, _weapons, _abilities])
        {
            _chosen[list] = 0;
            list.onClick += (index, _) =>
            {
                _chosen[list] = index;
                _hint.SetActive(false, false);
            };
        }
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        _hint.SetActive(true, true);
        _heroes.SetData([
            .. GameDataConfig.Instance.heroes.Select(
                (hero, i) =>
                    new HeroSelectionScrollItemView.HeroSelectionScrollItemData
                    {
                        heroData = hero,
                        alreadySelected = i == 2,
                        presetName = OtherSet,
                        onMission = i == 4,
                    }
            ),
        ]);
        _weapons.SetData([
            .. GameConfig.Instance.primaryWeapons.Select(
                (entry, i) =>
                    new WeaponSelectionScrollItemView.WeaponSelectionScrollItemData
                    {
                        weaponData = GameDataConfig.Instance.GetWeapon(entry.id)!,
                        alreadySelected = i == 2,
                        presetName = OtherSet,
                    }
            ),
        ]);
        _abilities.SetData([
            .. GameConfig.Instance.abilities.Select(
                (entry, i) =>
                    new AbilitySelectionScrollItemView.AbilitySelectionScrollItemData
                    {
                        abilityData = AbilitiesConfig.Instance.GetAbility(entry.id)!,
                        alreadySelected = i == 2,
                    }
            ),
        ]);
    }

    public override void UpdateScreen()
    {
        foreach ((InfiniteScrollContent list, int chosen) in _chosen)
        {
            list.UpdateContent();
            foreach (LoadoutCustomizationScreenItemView tile in list.Items)
            {
                tile.SetFocusActive(tile.DataIndex == chosen, false);
                tile.SetAlertActive(tile.DataIndex == 3);
                tile.SetAdviceActive(tile.DataIndex == 1);
            }
        }
    }
}
