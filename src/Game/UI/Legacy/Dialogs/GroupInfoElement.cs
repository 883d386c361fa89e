/*
 * Shows a squad member's avatar, name, level and rating, taking the avatar from its id and the
 * division icons from the rating.
 */
using System.Globalization;

namespace Game.UI;

/// <summary>A member of a squad.</summary>
public sealed class GroupInfoElement : Component
{
    [Authored]
    private Image _avatarImage = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Text _levelLabel = null!;

    [Authored]
    private Image _ratingIconBack = null!;

    [Authored]
    private Image _ratingIcon = null!;

    [Authored]
    private Text _ratingLabel = null!;

    public void SetData(AvatarId avatarId, string name, int level, int rating)
    {
        // An id without an avatar gives a null sprite instead of an exception.
        _avatarImage.Sprite = AvatarConfig.Instance.GetAvatar(avatarId)?.Icon;
        _nameLabel.Value = name;
        _levelLabel.Value = $"{TextsManager.GetText("gameresults_level")} {level}";
        PlayerProgressionConfig.DivisionIconSet division =
            PlayerProgressionConfig.Instance.GetDivisionIconSet(rating);
        // Set in both directions, so an element reused for another member regains its back icon.
        _ratingIconBack.IsEnabled = division.iconBack.Exists();
        _ratingIconBack.Sprite = division.iconBack;
        _ratingIcon.Sprite = division.Icon;
        // Keeps the number's format independent of the device's language.
        _ratingLabel.Value = rating.ToString(CultureInfo.InvariantCulture);
    }
}
