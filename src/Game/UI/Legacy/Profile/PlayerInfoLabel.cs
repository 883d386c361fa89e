namespace Game.UI;

/// <summary>Name, avatar and level of the player in the top bar. A click on the name changes it.</summary>
public sealed class PlayerInfoLabel : Component
{
    [Authored]
    private Button _nameButton = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Text _levelLabel = null!;

    [Authored]
    private Image _levelProgress = null!;

    [Authored]
    private Button _avatarButton = null!;

    public void Init()
    {
        _nameButton.Clicked.Add(OnNameButtonClick);
        OnDataChanged();
    }

    public void OnDataChanged()
    {
        _nameLabel.Value = Account.Instance.FormattedName;
        if (_avatarButton.Object.Get<Image>() is { } avatar)
            avatar.Sprite = AvatarConfig.Instance.GetAvatar(Account.Instance.AvatarCurrent)?.Icon;
        UpdateExperience();
    }

    public void UpdateExperience()
    {
        PlayerProgressionConfig config = PlayerProgressionConfig.Instance;
        int experience = Account.Instance.Experience;
        int level = config.GetLevel(experience);
        int from = config.GetExperience(level),
            to = config.GetExperience(level + 1);
        _levelLabel.Value = level.ToString();
        // At the highest level the range is empty.
        _levelProgress.FillAmount = to > from ? (experience - from) / (float)(to - from) : 1;
    }

    public void OnNameButtonClick() => NameChange.Ask();
}
