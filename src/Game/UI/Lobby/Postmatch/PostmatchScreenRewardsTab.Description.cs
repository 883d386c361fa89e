/*
 * Opens one badge card into a detailed view and closes it again, with _selectedInfo telling which
 * of the two states applies. Opening fades out the other cards and slides the chosen one to the
 * edge of the view; HideAchievement reverses both. The positions rely on the order of _infos and
 * on the league that ResetLeague stored.
 */
namespace Game.UI2;

// Shows the description of a badge when its card is pressed.
public sealed partial class PostmatchScreenRewardsTab
{
    public sealed class Description
    {
        public SceneObject Root = null!;
        public AnimatedRectTransform Fade = null!;
        public Text Name = null!;

        public Text Words = null!;
        public Text Rating = null!;
        public Text Shield = null!;
        public Text Exp = null!;
        public Text Currency = null!;
    }

    [Authored]
    private Description _achievDesc = new();

    private PostmatchAchievementInfo? _selectedInfo;

    public void ToggleAchievementDescription(PatchData badge, PostmatchAchievementInfo card)
    {
        // Presses are ignored while the rewards are still being animated.
        if (IsAnimating)
            return;
        // With a description open, pressing any card closes it and doesn't open another.
        if (_selectedInfo.Exists())
        {
            HideAchievement();
            return;
        }
        PatchRewards worth = badge.GetRewards(Result);
        // For victory and defeat the points depend on the league before the match, not on the
        // badge. Without a known league they count as 0.
        int rating = badge.id.value switch
        {
            VictoryBadge => _previousLeague?.numPointsAddedOnVictory ?? 0,
            DefeatBadge => _previousLeague?.numPointsRemovedOnDefeat ?? 0,
            _ => worth.ratingStars,
        };
        _selectedInfo = card;
        _achievsRoot.IsEnabled = false;
        _achievDesc.Root.IsActive = true;
        _achievDesc.Name.Value = TextsManager.GetText(badge.name);
        _achievDesc.Words.Value = TextsManager.GetText(badge.description);
        // The points for a defeat are stored without a sign, so 5 becomes -5 here. Zero gets no
        // sign.
        _achievDesc.Rating.Value = rating == 0 ? "0" : (badge.id.value == DefeatBadge ? "-" : "+") + rating;
        _achievDesc.Shield.Value = Signed(worth.victoryChestPoints);
        _achievDesc.Exp.Value = Signed(worth.experience);
        _achievDesc.Currency.Value = Signed(worth.softCurrencyReward);
        _achievDesc.Fade.Play(_fadeTime);
        foreach (PostmatchAchievementInfo other in _infos)
            if (other != card)
                other.Animated.OrNull()?.Play(_fadeTime, backwards: true);
        // Cancels the scroll offset: with the content at X = -300, the card moves to 300 and so
        // appears at the start of the visible area.
        Run(PositionAnimation(card.Rect, -_achievsRoot.Content.AnchoredPosition.X));

        static string Signed(int value) => value >= 1 ? "+" + value : value.ToString();
    }

    public void HideAchievement()
    {
        if (!_selectedInfo.Exists())
            return;
        foreach (PostmatchAchievementInfo other in _infos)
            if (other != _selectedInfo)
                other.Animated.OrNull()?.Play(_fadeTime);
        _achievsRoot.IsEnabled = true;
        _achievDesc.Fade.Play(_fadeTime, backwards: true);
        // A card's home is its index times the step, so the third card returns to 2 * CardStep.
        // The selection is cleared only afterwards, as it is still needed here.
        Run(PositionAnimation(_selectedInfo.Rect, _infos.IndexOf(_selectedInfo) * CardStep));
        _selectedInfo = null;
    }

    /// <summary>
    /// Changes only X and keeps Y. The last assignment puts the card exactly on its target, which
    /// the loop stops short of.
    /// </summary>
    private IEnumerator<Wait> PositionAnimation(UiRect rect, float to)
    {
        float from = rect.AnchoredPosition.X;
        for (float passed = 0; passed < _fadeTime; passed += Clock.Delta)
        {
            rect.AnchoredPosition = rect.AnchoredPosition with
            {
                X = Ease.Lerp(from, to, passed / _fadeTime),
            };
            yield return Wait.Frame;
        }
        rect.AnchoredPosition = rect.AnchoredPosition with { X = to };
    }
}
