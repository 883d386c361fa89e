using Game.Meta;

namespace Game.UI;

/// <summary>Asks which account to keep if a login already belongs to another one.</summary>
public sealed class MergeAccountMessageManager : Component
{
    public enum RequestType
    {
        ChooseSocialAccount,
    }

    [Authored]
    private MergeAccountDialogMessage _dialogMessage = null!;

    // Icons of the mobile games services, shown next to the account that is linked to them.
    [Authored]
    private MergeAccountDialogMessage.ImageData _googlePlayImageData;

    [Authored]
    private MergeAccountDialogMessage.ImageData _gameCenterImageData;

    private MergeAccountDialogMessage.ImageData ServiceMark =>
        Phone.IsAndroid ? _googlePlayImageData
        : Phone.IsIos ? _gameCenterImageData
        : default;

    public void Show(
        string nickName,
        string countryCode,
        AvatarId avatarId,
        uint experiance,
        uint rating,
        long softCurrency,
        long hardCurrency,
        RequestType requestType
    )
    {
        if (requestType != RequestType.ChooseSocialAccount)
            return;
        Account account = Account.Instance;
        _dialogMessage.Show(
            TextsManager.GetText("merge_account_message_social"),
            new()
            {
                nickname = account.FormattedName,
                countryCode = account.CountryCode,
                avatarId = account.AvatarCurrent,
                experiance = account.Experience,
                rating = account.Rating,
                softCurrency = account.SoftCurrency,
                hardCurrency = account.HardCurrency,
                callback = () => _dialogMessage.Hide(),
            },
            new()
            {
                nickname = nickName,
                countryCode = countryCode,
                avatarId = avatarId,
                experiance = (int)experiance,
                rating = (int)rating,
                softCurrency = softCurrency,
                hardCurrency = hardCurrency,
                showAlert = true,
                alertMessage = TextsManager.GetTextFormat(
                    "merge_account_message_confirm",
                    ClansConfig.FixString(nickName),
                    rating,
                    UIConfig.Instance.GoldColorHex
                ),
                image = ServiceMark,
                callback = ChooseOther,
            },
            true
        );
    }

    private void ChooseOther()
    {
        Action endNotice = UIManager.ShowNotice("dialog_message_switching_account");
        ServerConnection.Instance.ChooseSocialAccount(
            () =>
            {
                endNotice();
                SwitchAccount();
            },
            UIManager.Instance.ShowDisconnectMessage
        );
    }

    /// <summary>
    /// Called after the server has agreed. Clears the data of the previous account and reconnects.
    /// </summary>
    public void SwitchAccount()
    {
        _dialogMessage.Hide();
        Game.Clan.Clear();
        Group.Instance.Clear();
        Friends.Instance.Clear();
        ServerConnection.Instance.Reconnect();
    }
}
