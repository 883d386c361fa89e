using System.Globalization;
using Game.Meta;

namespace Game.UI;

/// <summary>A clan in a list. A click opens its details.</summary>
public sealed class ClanScrollItemView : LegacyRow<ClanScrollItemView.ItemData>
{
    /// <param name="position">Rank, or 0 if the list isn't ranked.</param>
    public sealed class ItemData(ClanPreviewInfo clan, int position)
    {
        public readonly ClanPreviewInfo clan = clan;
        public readonly int position = position;
        public readonly bool isMyClan = !Clan.IsEmpty && Clan.ClanInfo?.clanId == clan.clanId;
    }

    [Authored]
    private Text _positionLabel = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Text _membersCounterLabel = null!;

    [Authored]
    private Text _clanPointsLabel = null!;

    [Authored]
    private Image _flagImage = null!;

    [Authored]
    private Image _iconImage = null!;

    [Authored]
    private SceneObject _back = null!;

    [Authored]
    private Text _privateLabel = null!;

    [Authored]
    private SceneObject _minRatingRoot = null!;

    [Authored]
    private RatingImageView _minRatingIcon = null!;

    [Authored]
    private Text _minRatingLabel = null!;

    protected override void Fill(ItemData data)
    {
        ClanPreviewInfo clan = data.clan;
        ClanTexts.Mark(
            data.isMyClan,
            [
                _positionLabel,
                _nameLabel,
                _membersCounterLabel,
                _clanPointsLabel,
                _privateLabel,
                _minRatingLabel,
            ]
        );
        _back.IsActive = data.isMyClan;
        _positionLabel.Object.IsActive = data.position != 0;
        _positionLabel.Value = data.position.ToString(CultureInfo.InvariantCulture);
        _nameLabel.Value = ClanTexts.GetName(clan.name, clan.tag, clan.tagColor);
        _membersCounterLabel.Value = ClanTexts.CountMembers(clan.membersCount, clan.capacity);
        UIConfig config = UIConfig.Instance;
        _clanPointsLabel.Value =
            $"{UIConfig.Delimit(clan.clanPoints)}<color={config.ClanPointsColorHex}>{config.clanPointsSign}</color>";
        UiElements.Show(_flagImage, CountryCodes.Instance.FindByCode(clan.country)?.flagSprite);
        UiElements.Show(_iconImage, GameDataConfig.Instance.GetClanIcon(clan.iconId)?.sprite);
        bool isPublic = clan.entryPolicy == ClanInfo.EntryPolicy.Public;
        _privateLabel.IsEnabled = !isPublic;
        _minRatingRoot.IsActive = isPublic;
        PlayerProgressionConfig.DivisionIconSet division =
            PlayerProgressionConfig.Instance.GetDivisionIconSet(clan.minRating);
        _minRatingIcon.SetData(clan.minRating);
        _minRatingLabel.Value = division.lowerRatingLevel.ToString(CultureInfo.InvariantCulture);
    }

    public override void OnClick()
    {
        if (Data is not ItemData data)
            return;
        UIManager screens = UIManager.Instance;
        screens.ShowPerformingOperationMessage();
        Clan.GetClanInfo(
            data.clan.clanId,
            clan =>
            {
                ClanBrowseView.DisableSearchOnEnableOneTime = true;
                screens.ActivateOtherClan(clan, false);
                screens.HideDialogMessage();
            },
            screens.ShowErrorDuringPerformOperationMessage
        );
    }
}
