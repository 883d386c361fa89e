using Game;

/// <summary>Shows the local player's data on one or more sets of buttons.</summary>
public sealed class PLXPlayerCard : Component
{
    [Authored]
    private Button[] _nameButton = [];

    [Authored]
    private Button[] _avatarButton = [];

    [Authored]
    private Button[] _regionButton = [];

    [Authored]
    private Button[] _regionImageButton = [];

    [Authored]
    private Button[] _levelButton = [];

    [Authored]
    private Button[] _rankButton = [];

    protected override void OnStart()
    {
        Account account = Account.Instance;
        CountryCodes.LocalizationData? country = CountryCodes.Instance.FindByCode(account.CountryCode);
        string region =
            country == null ? "" : TextsManager.GetText(country, TextsManager.CurrentLanguage) ?? "";
        Array.ForEach(_nameButton, button => Write(button, ClansConfig.FixString(account.Name)));
        Array.ForEach(_avatarButton, button =>
            Show(button, AvatarConfig.Instance.GetAvatar(account.AvatarCurrent)?.Icon)
        );
        Array.ForEach(_regionButton, button => Write(button, region));
        Array.ForEach(_regionImageButton, button => Show(button, country?.flagSprite));
        Array.ForEach(_rankButton, button => Write(button, account.Rating.ToString()));
        Array.ForEach(_levelButton, button =>
            Write(button, $"[{PlayerProgressionConfig.Instance.GetLevel(account.Experience)}]")
        );
    }

    internal static void Write(Button button, string text)
    {
        if (button.Object.GetBelow<Text>() is { } label)
            label.Value = text;
    }

    internal static void Show(Button button, Sprite? picture) =>
        UiElements.Show(button.Object.Get<Image>(), picture);
}
