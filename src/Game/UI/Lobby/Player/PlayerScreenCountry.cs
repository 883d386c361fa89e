namespace Game.UI2;

/// <summary>A country that the player can select.</summary>
public sealed class PlayerScreenCountry : Component
{
    [Authored]
    private Material? _greyscaleMaterial;

    [Authored]
    private Image _flag = null!;

    [Authored]
    private Text _name = null!;

    [Authored]
    private Button _button = null!;

    public void SetData(CountryCodes.LocalizationData data, Action<CountryCodes.LocalizationData>? callback)
    {
        bool isUnlocked = Account.Instance.IsFlagUnlocked(data.code);
        Object.IsActive = true;
        _flag.Sprite = data.flagSprite;
        _flag.Material = isUnlocked ? null : _greyscaleMaterial;
        _name.Value = TextsManager.GetText(data, TextsManager.CurrentLanguage) ?? "";
        _button.Clicked.Clear();
        _button.Clicked.Add(() => callback?.Invoke(data));
        _button.IsInteractable = isUnlocked;
    }
}
