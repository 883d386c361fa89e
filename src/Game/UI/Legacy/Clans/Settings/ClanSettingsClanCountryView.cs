using ItemData = Game.UI.ClanSettingsScrollItemView.ItemData;

namespace Game.UI;

/// <summary>Where the clan is at home.</summary>
public sealed class ClanSettingsClanCountryView : RowFace<ItemData, ClanSettingsClanCountryView.Data>
{
    public sealed record Data(CountryData clanCountryData);

    [Authored]
    private Image _countryFlagImage = null!;

    [Authored]
    private Text _countryLabel = null!;

    protected override Data? Pick(ItemData row) => row.clanCountryData;

    protected override void Show(Data data)
    {
        ViewTools.ShowSprite(_countryFlagImage, data.clanCountryData.flag);
        _countryLabel.Value = data.clanCountryData.name;
    }
}
