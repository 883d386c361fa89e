namespace Game.UI;

/// <summary>Promotes other parts of the game in turn.</summary>
public sealed class TeaserBanner : RotatingBanner
{
    [Authored]
    private Text _caption = null!;

    [Authored]
    private Text _bottomCaption = null!;

    [Authored]
    private Text _descriptionLabel = null!;

    [Authored]
    private Image _view = null!;

    [Authored]
    private RectTransformAlignerElement? _alignerElement;

    private TeasersConfig.TeaserData? _teaser;

    public TeasersConfig.TeaserData? Teaser => _teaser;

    protected override float ShowTime => TeasersConfig.Instance.teaserShowTime;
    protected override bool ShowsTheOnlyOne => _teaser != null && GetTeasers() is [_];

    public override void Disable()
    {
        base.Disable();
        _teaser = null;
    }

    protected override void Refresh(bool immediately)
    {
        if (_teaser == null)
            ShowNext(immediately);
    }

    private static List<TeasersConfig.TeaserData> GetTeasers()
    {
        int level = Account.Instance.AccountLevel;
        return
        [
            .. TeasersConfig.Instance.data.Where(teaser =>
                teaser.levelFrom <= level
                && level <= teaser.levelTo
                && (!teaser.hasClanRestriction || teaser.inClan != Clan.IsEmpty)
                && (
                    !teaser.hasLanguageRestriction
                    || teaser.languageRestrictions.Contains(TextsManager.CurrentLanguage)
                )
            ),
        ];
    }

    /// <summary>Weighted random choice that avoids repeating the last entry.</summary>
    private static TeasersConfig.TeaserData? GetTeaser(TeasersConfig.TeaserData? last)
    {
        List<TeasersConfig.TeaserData> teasers = GetTeasers();
        List<TeasersConfig.TeaserData> others = teasers.FindAll(teaser =>
            teaser != last && teaser.weight > 0
        );
        if (others.Count == 0)
            return last != null && teasers.Contains(last) ? last : teasers.FirstOrDefault();
        float place = RandomUtils.Next(others.Sum(teaser => teaser.weight));
        return others.Find(teaser => (place -= teaser.weight) <= 0) ?? others[^1];
    }

    protected override bool DrawNext()
    {
        _teaser = GetTeaser(_teaser);
        if (_alignerElement.Exists())
            _alignerElement.Ignore = _teaser == null;
        if (_teaser == null)
            return false;
        _descriptionLabel.Value = TextsManager.GetText(_teaser.recommendationDescription);
        _caption.Value = TextsManager.GetText(_teaser.caption);
        _bottomCaption.Value = TextsManager.GetText(_teaser.bottomCaption);
        UiElements.Show(_view, _teaser.image);
        return true;
    }

    [CalledByContent]
    private void OnClick()
    {
        if (_teaser is not { } teaser)
            return;
        UIManager screens = UIManager.Instance;
        AnalyticsManager.Instance.TeaserClick(Array.IndexOf(TeasersConfig.Instance.data, teaser));
        Action? open = teaser._screenToGo switch
        {
            TeasersConfig.ScreenToGo.Friends => () => screens.ActivateFriendsScreen(0, -1, false),
            TeasersConfig.ScreenToGo.Feedback => () => screens.ActivateFeedbackScreen(0, -1),
            TeasersConfig.ScreenToGo.Clans when Clan.IsEmpty => () => screens.ActivateEmptyClanScreen(0, -1),
            TeasersConfig.ScreenToGo.Clans => () => screens.ActivateClanScreen(0, -1),
            _ => null,
        };
        if (open == null)
            screens.ShowDialogMessage(teaser.popup);
        else
            screens.ShowDialogMessage(
                teaser.popup,
                open,
                null,
                "teaser_button_confirm",
                "teaser_button_close"
            );
    }
}
