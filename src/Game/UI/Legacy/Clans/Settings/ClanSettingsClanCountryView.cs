using ItemData = Game.UI.ClanSettingsScrollItemView.ItemData;

namespace Game.UI;

public sealed class ClanSettingsClanCountryView : RowSubview<ItemData, ClanSettingsClanCountryView.Data>
{
    public sealed record Data(CountryData clanCountryData);

    [Authored]
    private Image _countryFlagImage = null!;

    [Authored]
    private Text _countryLabel = null!;

    protected override Data? Pick(ItemData row) => row.clanCountryData;

    protected override void Show(Data data)
    {
        UiElements.Show(_countryFlagImage, data.clanCountryData.flag);
        _countryLabel.Value = data.clanCountryData.name;
    }
}
