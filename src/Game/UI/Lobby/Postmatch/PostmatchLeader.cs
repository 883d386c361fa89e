/*
 * Shows one leader: the player's details go to the nested player info, and the category's title,
 * icon and description are written beside it.
 */
namespace Game.UI2;

/// <summary>A player with the best result in a category.</summary>
public sealed class PostmatchLeader : Component
{
    [Authored]
    private Canvas? _allyFxGlow;

    [Authored]
    private Canvas? _enemyFxGlow;

    [Authored]
    private MatchPlayerInfo _playerInfo = null!;

    [Authored]
    private Text? _leaderText;

    [Authored]
    private Text? _description;

    [Authored]
    private Image? _descriptionImage;

    public void SetData(
        string playerName,
        bool isLocal,
        string clan,
        AvatarData? avatar,
        CountryCodes.LocalizationData? country,
        string title,
        Sprite? icon,
        string description,
        bool isFriend
    )
    {
        _playerInfo.SetData(playerName, isLocal, clan, avatar, country, null);
        // Without an icon the image keeps the sprite it already has.
        if (_descriptionImage.Exists() && icon.Exists())
            _descriptionImage.Sprite = icon;
        UiElements.Write(_leaderText, title);
        UiElements.Write(_description, description);
        // The glows work as a pair. With both assigned, exactly one is enabled afterwards; if
        // either is missing, neither is touched.
        if (!_allyFxGlow.Exists() || !_enemyFxGlow.Exists())
            return;
        _allyFxGlow.IsEnabled = isFriend;
        _enemyFxGlow.IsEnabled = !isFriend;
    }
}
