using Attribute = Game.Meta.UpdateClanRequest.Attribute;
using ItemData = Game.UI.ClanSettingsScrollActiveItemView.ItemData;

namespace Game.UI;

/// <summary>A row of countries to choose from.</summary>
public sealed class ClanSettingsClanCountryActiveView
    : RowSubview<ItemData, ClanSettingsClanCountryActiveView.Data>
{
    public const int Places = 3;

    public sealed record Data(CountryData[] countryData);

    public sealed class CountryView
    {
        public Button button = null!;
        public Image image = null!;
        public Text name = null!;
    }

    [Authored]
    private CountryView[] _countryViews = [];

    protected override Data? Pick(ItemData row) => row.clanCountryData;

    protected override void Show(Data data)
    {
        foreach ((int place, CountryView view) in _countryViews.Index())
        {
            CountryData? country = data.countryData.ElementAtOrDefault(place);
            view.image.Sprite = country?.flag;
            view.name.Value = country?.name ?? "";
            ClanSettingsEdit.Offer(view.button, country == null ? null : () => Choose(country.countryCode));
        }
    }

    private static void Choose(string code) =>
        ClanSettingsEdit.Apply(Attribute.Country, clan => clan with { country = code });
}
