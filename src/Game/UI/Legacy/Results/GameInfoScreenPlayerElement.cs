namespace Game.UI;

/// <summary>A player in the list before a match.</summary>
public sealed class GameInfoScreenPlayerElement : Component
{
    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Image _avatarIcon = null!;

    /// <summary>A random hero, because heroes are not selected yet.</summary>
    [Authored]
    private Image _characterImage = null!;

    [Authored]
    private Sprite[] _randSprites = [];

    [Authored]
    private GroupIndicator _groupIndicator = null!;

    public GroupIndicator GroupIndicator => _groupIndicator;

    protected override void OnWake()
    {
        if (_randSprites.Length > 0)
            _characterImage.Sprite = _randSprites[Rng.Free.Range(0, _randSprites.Length)];
    }

    public void Init(Meta.MatchInfo.Player player)
    {
        _nameLabel.Color = player.isLocal ? UIConfig.Instance.goldColor : UIConfig.Instance.whiteColor;
        _nameLabel.Value = ClansConfig.FormatName(
            player.name == "" ? "Player" : player.name,
            player.tag,
            player.tagColor
        );
        _groupIndicator.TopSetActive(false);
        _groupIndicator.BottomSetActive(false);
        UiElements.Show(_avatarIcon, AvatarConfig.Instance.GetAvatar(player.avatarId)?.Icon);
    }
}
