/*
 * Draws one choice in the ability picker of the loadout and reports clicks on it. Assigning Data
 * stores the entry, sets the mark's text and color and then draws the picture; after that the
 * canvas callbacks release the picture when the row is hidden and draw it again when it is shown.
 * OnWake creates the picture holder they use, so it has to run before Data receives an entry.
 */
namespace Game.UI;

/// <summary>An ability offered for a place in the loadout, or nothing for it.</summary>
public sealed class AbilitySelectionScrollItemView : LoadoutCustomizationScreenItemView
{
    public sealed class AbilitySelectionScrollItemData
    {
        /// <summary>Without an id: leave the place empty.</summary>
        public AbilityData abilityData = new();

        /// <summary>The other place has it.</summary>
        public bool alreadySelected;
    }

    [Authored]
    private Picture _abilityView = null!;

    private LentPicture _picture = null!;
    private AbilitySelectionScrollItemData? _data;

    public event Action<AbilityData>? onAbilitySelectionClick;

    public override object? Data
    {
        get => _data;
        set
        {
            // A value of another type becomes null here, and the row then keeps its former mark
            // and picture.
            _data = value as AbilitySelectionScrollItemData;
            if (_data == null)
                return;
            UIConfig config = UIConfig.Instance;
            Mark(
                Ability != null && _data.alreadySelected
                    ? ViewTools.Text("loadout_preset_already_in_use")
                    : null,
                _data.alreadySelected
                    ? config.redColor
                    : config.GetRarityColorSet(_data.abilityData.rarity).color
            );
            OnCanvasEnabled();
        }
    }

    /// <summary>
    /// An id of 0 counts as no ability: the row shows neither a picture nor the in-use text, yet a
    /// click still passes the data on, so the listener can empty the place.
    /// </summary>
    private AbilityData? Ability => _data?.abilityData is { id.value: not 0 } ability ? ability : null;

    protected override void OnWake()
    {
        base.OnWake();
        _picture = new(_abilityView);
        onClick += () =>
        {
            if (_data != null)
                onAbilitySelectionClick?.Invoke(_data.abilityData);
        };
    }

    protected override void OnDestroyed() => _picture?.Release();

    protected override void OnCanvasEnabled()
    {
        if (Ability is { } ability)
            _picture.ShowAbility(ability);
        else
            _picture.Release();
    }

    protected override void OnCanvasDisabled() => _picture.Release();
}
