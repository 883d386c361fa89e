using TileData = Game.UI.AbilitySelectionScrollItemView.AbilitySelectionScrollItemData;

namespace Game.UI;

/// <summary>An ability to choose for a slot of a preset, or the option to leave the slot empty.</summary>
public sealed class AbilitySelectionScrollItemView : SelectionTile<TileData>
{
    public sealed class AbilitySelectionScrollItemData
    {
        /// <summary>An ability without an id leaves the slot empty.</summary>
        public AbilityData abilityData = new();

        /// <summary>The other slot already has this ability.</summary>
        public bool alreadySelected;
    }

    public event Action<AbilityData>? onAbilitySelectionClick;

    protected override void OnWake()
    {
        base.OnWake();
        onClick += () =>
        {
            if (Data is TileData data)
                onAbilitySelectionClick?.Invoke(data.abilityData);
        };
    }

    protected override void Fill(TileData data)
    {
        UIConfig config = UIConfig.Instance;
        Mark(
            data.alreadySelected && data.abilityData.id.value != 0
                ? TextsManager.GetText("loadout_preset_already_in_use")
                : null,
            data.alreadySelected ? config.redColor : config.GetRarityColorSet(data.abilityData.rarity).color
        );
    }

    private protected override void ShowPicture(ModelThumbnail picture, TileData data)
    {
        if (data.abilityData.id.value != 0)
            picture.ShowAbility(data.abilityData);
        else
            picture.Release();
    }
}
