using Game;
using Game.UI;

/// <summary>A small profile overlay with a selection of avatars.</summary>
public sealed class PLXProfile : AbstractScreen
{
    [Authored]
    private Canvas _PLXProfileCanvas = null!;

    [Authored]
    private Button _CloseProfileButton = null!;

    [Authored]
    private Button _PLXProfileButton = null!;

    [Authored]
    private SceneObject? _shopButtonObject;

    [Authored]
    private Button _nameButton = null!;

    [Authored]
    private Button _countryButton = null!;

    [Authored]
    private Button _levelButton = null!;

    [Authored]
    private Button _avatarButton = null!;

    [Authored]
    private Canvas _PLXChooseAvatarCanvas = null!;

    [Authored]
    private Button _closeChooseAvatarButton = null!;

    /// <summary>One button per avatar, in the order of the catalogue.</summary>
    [Authored]
    private Button[] _avatarSetButton = [];

    [Authored]
    private Slider _ratingSlider = null!;

    [Authored]
    private Text _ratingText = null!;

    [Authored]
    private SceneObject? _achievementsLayout;

    [Authored]
    private Image? _achievementPrefab;

    [Authored]
    private int _achievementsToShow = 3;

    protected override void AwakeEvent()
    {
        _CloseProfileButton.Clicked.Add(CloseProfileButtonClick);
        _PLXProfileButton.Clicked.Add(OnPLXProfileButtonClick);
        _nameButton.Clicked.Add(OnNameButtonClick);
        _avatarButton.Clicked.Add(() => UiElements.ShowCanvas(_PLXChooseAvatarCanvas, true));
        _countryButton.Clicked.Add(OnCountryButtonClick);
        _closeChooseAvatarButton.Clicked.Add(() => UiElements.ShowCanvas(_PLXChooseAvatarCanvas, false));
        for (int i = 0; i < _avatarSetButton.Length; i++)
        {
            AvatarData? avatar = AvatarConfig.Instance.avatars.ElementAtOrDefault(i);
            UiElements.Show(_avatarSetButton[i], avatar != null);
            if (avatar == null)
                continue;
            PLXPlayerCard.Show(_avatarSetButton[i], avatar.Icon);
            _avatarSetButton[i].Clicked.Add(() => SetAvatar(avatar.id));
        }
    }

    public void OnPLXProfileButtonClick()
    {
        Account account = Account.Instance;
        UiElements.ShowCanvas(_PLXProfileCanvas, true);
        UiElements.Show(_shopButtonObject, false);
        PLXPlayerCard.Write(_nameButton, ClansConfig.FixString(account.Name));
        PLXPlayerCard.Write(_countryButton, ProfileScreen.GetCountryDataByCode(account.CountryCode).name);
        PLXPlayerCard.Write(
            _levelButton,
            PlayerProgressionConfig.Instance.GetLevel(account.Experience).ToString()
        );
        PLXPlayerCard.Show(_avatarButton, AvatarConfig.Instance.GetAvatar(account.AvatarCurrent)?.Icon);
        _ratingSlider.Value = account.Rating;
        _ratingText.Value = account.Rating.ToString();
        ShowAchievements(account);
    }

    public void CloseProfileButtonClick()
    {
        UiElements.ShowCanvas(_PLXProfileCanvas, false);
        UiElements.Show(_shopButtonObject, true);
    }

    public void OnNameButtonClick()
    {
        CloseProfileButtonClick();
        if (LaunchParams.Offline)
            UIManager.Instance.ShowConnectToChangeAccountMessage();
        else
            NameChange.Ask();
    }

    private static void OnCountryButtonClick()
    {
        if (LaunchParams.Offline)
            UIManager.Instance.ShowConnectToChangeAccountMessage();
    }

    private void SetAvatar(AvatarId id) =>
        Account.Instance.ChangeAvatar(
            id,
            () =>
            {
                if (_avatarButton.Exists())
                    PLXPlayerCard.Show(
                        _avatarButton,
                        AvatarConfig.Instance.GetAvatar(Account.Instance.AvatarCurrent)?.Icon
                    );
            },
            null
        );

    private void ShowAchievements(Account account)
    {
        if (!_achievementsLayout.Exists() || !_achievementPrefab.Exists())
            return;
        foreach (SceneObject old in _achievementsLayout.Children.ToArray())
            old.DestroyNow();
        foreach (PatchData patch in PatchesConfig.Instance.patches.Take(_achievementsToShow))
        {
            if (account.GetPatchesCount(patch.id) == 0)
                continue;
            Image badge = _achievementPrefab.Clone(_achievementsLayout);
            badge.Object.IsActive = true;
            badge.Sprite = patch.PatchIcon;
        }
    }
}
