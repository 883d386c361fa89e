namespace Game.UI;

/// <summary>Shows two accounts, of which the player keeps one.</summary>
public sealed class MergeAccountDialogMessage : QuestionDialog
{
    public struct ImageData
    {
        public Sprite? sprite;
        public Vector2 size;
    }

    public struct AccountElementData
    {
        public Action? callback;
        public string countryCode;
        public AvatarId avatarId;
        public string nickname;
        public long softCurrency;
        public long hardCurrency;
        public int experiance;
        public int rating;

        /// <summary>Asks for confirmation before this account is selected.</summary>
        public bool showAlert;
        public string alertMessage;

        /// <summary>Icon of the account's origin.</summary>
        public ImageData image;
    }

    public sealed class AccountElementView
    {
        public Button button = null!;
        public Image flagImage = null!;
        public Image avatarImage = null!;
        public Text nicknameLabel = null!;
        public Text softCurrencyLabel = null!;
        public Text hardCurrencyLabel = null!;
        public Text levelLabel = null!;
        public Text ratingLabel = null!;
        public Image ratingFrontImage = null!;
        public Image? ratingBackImage;
        public SceneObject? sideImageRoot;
        public Image? sideImage;

        public void SetData(in AccountElementData data)
        {
            UiElements.Show(flagImage, CountryCodes.Instance.FindByCode(data.countryCode)?.flagSprite);
            UiElements.Show(avatarImage, AvatarConfig.Instance.GetAvatar(data.avatarId)?.Icon);
            UiElements.WriteName(nicknameLabel, data.nickname);
            softCurrencyLabel.Value = UIConfig.FormatSoftCurrency(data.softCurrency);
            hardCurrencyLabel.Value = UIConfig.FormatHardCurrency(data.hardCurrency);
            levelLabel.Value = PlayerProgressionConfig.Instance.GetLevel(data.experiance).ToString();
            ratingLabel.Value = data.rating.ToString();
            UiElements.ShowDivision(
                PlayerProgressionConfig.Instance.GetDivisionIconSet(data.rating),
                ratingFrontImage,
                ratingBackImage
            );
            if (!sideImageRoot.Exists() || !sideImage.Exists())
                return;
            sideImageRoot.IsActive = data.image.sprite.Exists();
            if (!sideImageRoot.IsActive)
                return;
            sideImage.Sprite = data.image.sprite;
            sideImage.Rect.Size = data.image.size;
        }
    }

    [Authored]
    private Text _messageLabel = null!;

    [Authored]
    private AccountElementView _leftView = null!;

    [Authored]
    private AccountElementView _rightView = null!;

    private Action? _leftButtonCallback;
    private Action? _rightButtonCallback;

    protected override void OnWake()
    {
        _leftView.button.Clicked.Add(() => Choose(_leftButtonCallback));
        _rightView.button.Clicked.Add(() => Choose(_rightButtonCallback));
        base.OnWake();
    }

    public void Show(string message, AccountElementData left, AccountElementData right, bool useOnShowAudio)
    {
        _leftButtonCallback = GetChoice(left);
        _rightButtonCallback = GetChoice(right);
        _messageLabel.Value = message;
        _leftView.SetData(left);
        _rightView.SetData(right);
        Show(useOnShowAudio);
    }

    private void Choose(Action? callback)
    {
        if (TakeAnswer())
            callback?.Invoke();
    }

    private Action? GetChoice(AccountElementData data) =>
        !data.showAlert
            ? data.callback
            : () =>
                UIManager.Instance.ShowDialogMessage(
                    data.alertMessage,
                    () =>
                    {
                        data.callback?.Invoke();
                        _isActionPerformed = false;
                    },
                    () => _isActionPerformed = false
                );
}
