using Game.Meta;

namespace Game.UI2;

/// <summary>How one player did.</summary>
public sealed class PostmatchResult : Component
{
    [Authored]
    private MatchPlayerInfo _playerInfo = null!;

    [Authored]
    private Text _kills = null!;

    [Authored]
    private Text _assits = null!;

    [Authored]
    private Text _deaths = null!;

    [Authored]
    private Text _score = null!;

    /// <summary>In the colour of his side.</summary>
    [Authored]
    private Image? _side;

    public void SetData(MatchDoneEvent.Player player, bool isOwnSide)
    {
        _playerInfo.SetData(
            player.name,
            player.playerId == Account.Instance.PlayerId,
            "",
            AvatarConfig.Instance.GetAvatar(player.avatarId),
            PostmatchScreenLeadersTab.Country(player.countryCode),
            null
        );
        _kills.Value = player.kills.ToString();
        _assits.Value = player.assists.ToString();
        _deaths.Value = player.deaths.ToString();
        _score.Value = player.score.ToString();
        if (_side.Exists())
            _side.Color = isOwnSide ? UIConfig.Instance.allyColor : UIConfig.Instance.enemyColor;
    }
}
