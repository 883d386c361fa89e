namespace Game.UI;

/// <summary>Choices for a clan setting: icons, a flag, an entry policy or countries.</summary>
public sealed class ClanSettingsScrollActiveItemView
    : SubviewsRow<ClanSettingsScrollActiveItemView.ItemData, ClanSettingsScrollActiveItemView.ItemData.Type>
{
    /// <summary>Only the field for its type is set.</summary>
    public sealed class ItemData
    {
        public enum Type
        {
            None = -1,
            ClanIcon,
            ClanFlag,
            ClanEntryPolicy,
            ClanCountry,
        }

        public Type type = Type.None;
        public ClanSettingsClanIconActiveView.Data? clanIconData;
        public ClanSettingsClanFlagActiveView.Data? clanFlagData;
        public ClanSettingsClanEntryPolicyActiveView.Data? clanEntryPolicyData;
        public ClanSettingsClanCountryActiveView.Data? clanCountryData;
    }

    [Authored]
    private Image _border = null!;

    protected override ItemData.Type GetKind(ItemData data) => data.type;

    protected override void Fill(ItemData data)
    {
        base.Fill(data);
        _border.IsEnabled = data.type == ItemData.Type.ClanEntryPolicy;
    }
}
