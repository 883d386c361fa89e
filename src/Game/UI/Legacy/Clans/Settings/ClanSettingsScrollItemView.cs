/*
 * Draws one row of the clan settings list. GetKind returns the type that keys the base row, and
 * Fill adds what rows of every type share: a localized title and a border that is red while
 * isDirty is set. The row data pairs its type with one matching payload field, so a new setting
 * needs both an enum value and a field.
 */
namespace Game.UI;

/// <summary>A clan setting. A click changes it.</summary>
public sealed class ClanSettingsScrollItemView
    : SubviewsRow<ClanSettingsScrollItemView.ItemData, ClanSettingsScrollItemView.ItemData.Type>
{
    /// <summary>Only the field for its type is set.</summary>
    /// <param name="name">Localization key of the title.</param>
    public sealed class ItemData(ItemData.Type type, string name)
    {
        public enum Type
        {
            /// <summary>
            /// Lies outside the real kinds, which count up from 0.
            /// </summary>
            None = -1,
            ClanName,
            ClanTag,
            ClanIcon,
            ClanFlag,
            ClanMinRating,
            ClanType,
            ClanMessage,
            ClanCountry,
        }

        public readonly Type type = type;
        public readonly string name = name;

        /// <summary>The value is not valid yet.</summary>
        public bool isDirty;
        public ClanSettingsClanNameView.Data? clanNameData;
        public ClanSettingsClanTagView.Data? clanTagData;
        public ClanSettingsClanIconView.Data? clanIconData;
        public ClanSettingsClanFlagView.Data? clanFlagData;
        public ClanSettingsClanMinRatingView.Data? clanMinRatingData;
        public ClanSettingsClanTypeView.Data? clanTypeData;
        public ClanSettingsClanMessageView.Data? clanMessageData;
        public ClanSettingsClanCountryView.Data? clanCountryData;
    }

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Image _border = null!;

    protected override ItemData.Type GetKind(ItemData data) => data.type;

    protected override void Fill(ItemData data)
    {
        base.Fill(data);
        _nameLabel.Value = TextsManager.GetText(data.name);
        // Both branches assign a colour, so a row that was red turns white again when it is filled
        // with valid data.
        _border.Color = data.isDirty ? UIConfig.Instance.redColor : UIConfig.Instance.whiteColor;
    }
}
