using Game.UI2;

namespace Game.UI;

/// <summary>Something that a clan says of itself. A click changes it.</summary>
public sealed class ClanSettingsScrollItemView : OlderRow<ClanSettingsScrollItemView.ItemData>
{
    /// <summary>In the order of the list.</summary>
    public enum Type
    {
        ClanName,
        ClanTag,
        ClanIcon,
        ClanFlag,
        ClanMinRating,
        ClanType,
        ClanMessage,
        ClanCountry,
    }

    public sealed class ItemData(Type type, string name)
    {
        public readonly Type type = type;

        /// <summary>Key of its title.</summary>
        public readonly string name = name;
        public string value = "";
        public Sprite? picture;

        /// <summary>Not as it may be.</summary>
        public bool isDirty;
    }

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Text _valueLabel = null!;

    [Authored]
    private Image _image = null!;

    [Authored]
    private Graphic _border = null!;

    protected override void Fill(ItemData data) => Show(data);

    // The row stays while its value changes.
    public override void UpdateView()
    {
        base.UpdateView();
        if (Data is ItemData data)
            Show(data);
    }

    private void Show(ItemData data)
    {
        _nameLabel.Value = TextsManager.GetText(data.name) ?? "";
        _valueLabel.Value = data.value;
        ViewTools.ShowSprite(_image, data.picture);
        _border.Color = data.isDirty ? UIConfig.Instance.redColor : UIConfig.Instance.whiteColor;
    }
}
