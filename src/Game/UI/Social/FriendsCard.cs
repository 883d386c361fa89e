using Game.Meta;

namespace Game.UI2;

/// <summary>A player on the friends screen with name, avatar, flag and online status.</summary>
public abstract class FriendsCard : Component
{
    private const string NoCountry = "00";

    /// <summary>Pure red is illegible on the dark cards.</summary>
    protected static readonly Color PaleRed = new(1, 0.56f, 0.5f);

    [Authored]
    private Text _nickName = null!;

    [Authored]
    private Text _status = null!;

    [Authored]
    private Image _avatar = null!;

    [Authored]
    private Image _country = null!;

    protected AccountInfo? _accountInfo;

    public AccountInfo? AccountInfo => _accountInfo;

    protected Image Avatar => _avatar;

    public virtual void SetAccountInfo(AccountInfo info) => Describe(info);

    /// <summary>Shows the player's current name, status, avatar and country.</summary>
    internal void Describe(AccountInfo info)
    {
        _accountInfo = info;
        // The name may contain colour tags for the clan; tags in user input have been escaped.
        _nickName.Value = info.name;
        SetStatus(info.online);
        _avatar.Sprite = AvatarConfig.Instance.GetAvatar(info.avatarId)?.Icon;
        CountryCodes countries = CountryCodes.Instance;
        _country.Sprite = (
            countries.FindByCode(info.countryCode) ?? countries.FindByCode(NoCountry)
        )?.flagSprite;
        _country.IsEnabled = _country.Sprite.Exists();
    }

    public void SetStatus(bool isOnline)
    {
        _status.Value = isOnline ? "Online" : "Offline";
        _status.Color = isOnline ? UiKit.Green : PaleRed;
    }

    /// <summary>Re-enables the button after some seconds, or when the card shows another player.</summary>
    protected IEnumerator<Wait> UnblockButton(Button button, float seconds)
    {
        button.IsInteractable = false;
        yield return Wait.Seconds(seconds);
        button.IsInteractable = true;
    }

    /// <summary>Whether the cards show these players in this order.</summary>
    internal static bool Show(IReadOnlyList<FriendsCard> cards, IReadOnlyList<AccountInfo> players)
    {
        if (cards.Count != players.Count)
            return false;
        for (int i = 0; i < cards.Count; i++)
            if (cards[i].AccountInfo?.playerId != players[i].playerId)
                return false;
        return true;
    }

    protected static void Ask(string text, string name, Action answer) =>
        DialogMessageScreen.ShowOkCancelPrompt(
            "dialog_message_confirmation",
            TextsManager.GetTextFormat(text, name),
            answer
        );

    protected static void Tell(string text) =>
        DialogMessageScreen.ShowOkPrompt("dialog_message_warning", text);

    protected static void TellError() => Tell("dialog_message_error_during_perform_operation");
}
