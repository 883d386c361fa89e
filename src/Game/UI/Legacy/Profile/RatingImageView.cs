/*
 * Looks up the icon set for a rating in the progression config and draws it on one required and
 * one optional image.
 */
namespace Game.UI;

/// <summary>Shows the division of a rating.</summary>
public sealed class RatingImageView : Component
{
    [Authored]
    private Image _ratingImage = null!;

    [Authored]
    private Image? _ratingImageBack;

    public void SetData(int rating) =>
        UiElements.ShowDivision(
            PlayerProgressionConfig.Instance.GetDivisionIconSet(rating),
            _ratingImage,
            _ratingImageBack
        );
}
