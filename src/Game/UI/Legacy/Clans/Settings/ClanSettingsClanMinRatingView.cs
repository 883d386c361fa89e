using Attribute = Game.Meta.UpdateClanRequest.Attribute;
using ItemData = Game.UI.ClanSettingsScrollItemView.ItemData;

namespace Game.UI;

/// <summary>The lowest division that may join.</summary>
public sealed class ClanSettingsClanMinRatingView : RowSubview<ItemData, ClanSettingsClanMinRatingView.Data>
{
    public sealed record Data(int minRating);

    private const int RatingOfDivision = 500;

    [Authored]
    private RatingImageView _ratingImage = null!;

    [Authored]
    private Text _ratingNameLabel = null!;

    [Authored]
    private Text _ratingLabel = null!;

    protected override Data? Pick(ItemData row) => row.clanMinRatingData;

    protected override void Show(Data data)
    {
        PlayerProgressionConfig.DivisionIconSet division =
            PlayerProgressionConfig.Instance.GetDivisionIconSet(data.minRating);
        _ratingImage.SetData(data.minRating);
        _ratingNameLabel.Value = TextsManager.GetText(division.name);
        _ratingLabel.Value = $"{division.lowerRatingLevel}";
    }

    protected override void OnClick(Data data) =>
        UIManager.Instance.ShowMinRatingMessage(
            TextsManager.GetText("clan_settings_min_rating_dialog"),
            rating => ClanSettingsEdit.Apply(Attribute.MinRating, clan => clan with { minRating = rating }),
            data.minRating / RatingOfDivision
        );
}
