namespace Game.UI;

/// <summary>A country in a list to choose from.</summary>
public sealed class CountrySelectionElement : InfiniteScrollItemView
{
    [Authored]
    private Text _countryNameLabel = null!;

    [Authored]
    private Button _button = null!;

    [Authored]
    private SceneObject _checkmark = null!;

    private CountryData? _data;

    public override object? Data
    {
        get => _data;
        set
        {
            if (value is not CountryData { IsValid: true } country)
                return;
            _data = country;
            _checkmark.IsActive = country.isLocal;
            _countryNameLabel.Value = country.name;
            _countryNameLabel.Color = country.isLocal
                ? UIConfig.Instance.goldColor
                : UIConfig.Instance.whiteColor;
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(() =>
        {
            if (!UIManager.Instance.IsBusy)
                RaiseClick();
        });
    }
}
