namespace Game.UI;

/// <summary>A country in a list.</summary>
public sealed class CountrySelectionElement : LegacyRow<CountryData>
{
    [Authored]
    private Text _countryNameLabel = null!;

    [Authored]
    private Button _button = null!;

    [Authored]
    private SceneObject _checkmark = null!;

    protected override void Fill(CountryData country)
    {
        if (!country.IsValid)
            return;
        _checkmark.IsActive = country.isLocal;
        _countryNameLabel.Value = country.name;
        _countryNameLabel.Color = country.isLocal
            ? UIConfig.Instance.goldColor
            : UIConfig.Instance.whiteColor;
    }

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(OnClick);
    }
}
