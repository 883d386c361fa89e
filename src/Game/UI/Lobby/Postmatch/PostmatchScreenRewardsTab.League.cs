/*
 * Animates the league points with their stars, then the victory chest. ResetLeague shows the state
 * before the match; ProgressLeague counts the points to their new value and hands over to
 * ChangeLeague when a league boundary is crossed. FillVictoryChest fills the chest bar and, if a
 * chest is available, claims it and waits until the player may continue. The last league state and
 * the number of lit stars are kept in fields, so each step animates only what changed.
 */
using Game.UI;

namespace Game.UI2;

// Animation of league stars and the victory chest.
public sealed partial class PostmatchScreenRewardsTab
{
    [Authored]
    private ShardSlider _starPointsSlider = null!;

    /// <summary>League icons beside the progress bar and in the message about a new league.</summary>
    [Authored]
    private Image[] _leagues = [];

    [Authored]
    private AnimatedRectTransform _leaguePopup = null!;

    [Authored]
    private AnimatedRectTransform[] _leagueStars = [];

    [Authored]
    private Text _leagueName = null!;

    /// <summary>Name of the league beside the progress bar.</summary>
    [Authored]
    private Text? _leagueTitle;

    /// <summary>Seconds per point.</summary>
    [Authored]
    private float _starTime = 0.06f;

    [Authored]
    private Slider _victoryChestSlider = null!;

    [Authored]
    private Text? _victoryChestCount;

    /// <summary>Factor for <see cref="ChestTime"/>.</summary>
    [Authored]
    private float _chestTimeMult = 1;

    [Authored]
    private Sparks? _progressBarEffect;

    [Authored]
    private AudioClipPlayer? _audioStarsBarLoop;

    [Authored]
    private AudioClipPlayer? _audioStarGain;

    [Authored]
    private AudioClipPlayer? _audioStarLoss;

    [Authored]
    private AudioClipPlayer? _audioChestBarLoop;

    [Authored]
    private AudioClipPlayer? _audioChestGain;

    [Authored]
    private AudioClipPlayer? _audioLeagueGain;

    [Authored]
    private AudioClipPlayer? _audioLeagueLoss;

    private SubLeagueData? _previousLeague;
    private LeagueConfig.LeagueStateData? _lastLeagueState;
    /// <summary>
    /// The number of stars now lit. ShowStars compares against it, so it must be changed only
    /// there.
    /// </summary>
    private int _currentStars;

    private void ResetLeague()
    {
        LeagueConfig config = LeagueConfig.Instance;
        int points = Before.leagueStarPoints;
        _previousLeague = config.GetSubLeague(new SubLeagueId(Before.currentSubLeague));
        _lastLeagueState = config.GetLastSubLeagueState(points);
        // Puts the stars into their initial state and sets the count to 0, so that SwitchLeague
        // then lights those already earned.
        ShowStars(0, true);
        if (_previousLeague != null)
            SwitchLeague(_previousLeague, points);
        ShowStarPoints(points);
        // The maximum is set before ShowChest, which prints it in the text.
        _victoryChestSlider.Max = FreeRewardsConfig.Instance.numVictoryPointsForChest;
        ShowChest(Before.numVictoryPoints);
    }

    private void ShowStarPoints(int points)
    {
        if (_lastLeagueState is not { } state)
            return;
        // At least 1, so the bar never gets an empty range when the league is unknown or needs no
        // points.
        _starPointsSlider.maxValue = Math.Max(
            LeagueConfig.Instance.GetSubLeague(state.subLeagueId)?.numPointsForStar ?? 1,
            1
        );
        // Shows the points since the current star began: 130 points with a start at 120 give 10.
        // The top state has no next star, so its bar is full.
        _starPointsSlider.value = state.IsTop ? _starPointsSlider.maxValue : points - state.starPointsFrom;
    }

    private IEnumerator<Wait> ProgressLeague()
    {
        int before = Before.leagueStarPoints,
            after = After.leagueStarPoints,
            points;
        // The duration grows with the difference: from 100 to 130 points at 0.06 seconds each
        // takes 1.8 seconds. A loss takes as long as an equal gain.
        float whole = _starTime * Math.Abs(after - before),
            left = whole;
        if (after != before)
            _audioStarsBarLoop.OrNull()?.Play();
        do
        {
            left = Math.Max(left - Clock.Delta / Pace, 0);
            // The last pass uses the exact end value. Without any change the whole time is 0, and
            // this check also avoids dividing by it; the loop then runs once.
            points = left <= 0 ? after : (int)Ease.Lerp(before, after, 1 - left / whole);
            if (LeagueConfig.Instance.GetLastSubLeagueState(points) is not { } state)
            {
                Logger.LogError(
                    $"[PostmatchScreenRewardsTab] Couldn't find SubLeague with {points} star points"
                );
                // Leaves only the loop, so the looping sound is still stopped below.
                break;
            }
            bool isOther = state.subLeagueId != _lastLeagueState?.subLeagueId,
                isStar = state.numStarsInSubLeague != _currentStars;
            _lastLeagueState = state;
            ShowStarPoints(points);
            // A new league takes precedence over a new star, because SwitchLeague already shows
            // the right stars. Counting pauses until the league change has finished.
            if (isOther && LeagueConfig.Instance.GetSubLeague(state.subLeagueId) is { } league)
                yield return Wait.For(ChangeLeague(league, points, before < after));
            else if (isStar)
            {
                (state.numStarsInSubLeague > _currentStars ? _audioStarGain : _audioStarLoss)
                    .OrNull()
                    ?.Play();
                ShowStars(state.numStarsInSubLeague, false);
            }
            if (points != after)
                yield return Wait.Frame;
        } while (points != after);
        _audioStarsBarLoop.OrNull()?.Stop();
    }

    /// <summary>
    /// A drop switches the display at once. A rise first opens the popup with the new league,
    /// switches the display behind it and then closes it after a pause.
    /// </summary>
    private IEnumerator<Wait> ChangeLeague(SubLeagueData league, int points, bool isRise)
    {
        if (!isRise)
        {
            _audioLeagueLoss.OrNull()?.Play();
            SwitchLeague(league, points);
            yield break;
        }
        _leagueName.Value = TextsManager.GetText(league.name);
        LeagueLook.Show(_leagues[1], league);
        yield return WaitForFrames(_shortDelay);
        _audioStarsBarLoop.OrNull()?.Stop();
        _audioLeagueGain.OrNull()?.Play();
        _leaguePopup.Object.GetBelow<Sparks>()?.Play();
        yield return PlayAll(_leaguePopup, _fadeTime);
        SwitchLeague(league, points);
        yield return WaitForFrames(_longDelay);
        yield return PlayAll(_leaguePopup, _fadeTime, backwards: true);
    }

    private void SwitchLeague(SubLeagueData league, int points)
    {
        LeagueLook.Show(_leagues[0], league);
        UiElements.Write(_leagueTitle, TextsManager.GetText(league.name));
        // Hides the parents of the star places this league doesn't have. The star itself is left
        // to its animation.
        for (int i = 0; i < _leagueStars.Length; i++)
            _leagueStars[i].Object.Parent!.IsActive = i < league.numStars;
        ShowStars(LeagueConfig.Instance.GetLastSubLeagueState(points)?.numStarsInSubLeague ?? 0, false);
    }

    private void ShowStars(int number, bool immediately)
    {
        for (int i = 0; i < _leagueStars.Length; i++)
        {
            AnimatedRectTransform star = _leagueStars[i];
            bool isShown = i < number;
            if (immediately)
                star.InitAll();
            else if (isShown != i < _currentStars)
            {
                star.PlayAll(backwards: !isShown);
                star.Object.Parent!.GetBelow<Sparks>()?.Play();
            }
        }
        _currentStars = number;
    }

    /// <summary>A full victory chest opens immediately.</summary>
    private IEnumerator<Wait> FillVictoryChest()
    {
        float from = Before.numVictoryPoints,
            to = After.numVictoryPoints;
        // Fewer points than before together with an available chest mean that the bar ran full and
        // started again. From 8 to 2 with a maximum of 10, it is first filled to 10; the 2 appears
        // after the chest.
        if (from > to && After.numVictoryChests != 0)
            to = _victoryChestSlider.Max;
        bool isFilled = to > from;
        // Without an increase the time is 0, so the loop is skipped and the value appears at once.
        float time = isFilled ? _chestTimeMult * ChestTime : 0;
        if (isFilled)
            _audioChestBarLoop.OrNull()?.Play();
        for (float passed = 0; passed < time && !_skip; passed += Clock.Delta)
        {
            ShowChest(Ease.Lerp(from, to, passed / time));
            yield return Wait.Frame;
        }
        ShowChest(to);
        if (isFilled)
        {
            _audioChestBarLoop.OrNull()?.Stop();
            _audioChestGain.OrNull()?.Play();
            _progressBarEffect.OrNull()?.Play();
        }
        // If the player has left the screen, the chest is opened after the next match.
        if (
            Account.Instance.VictoryChestsAvailable < 1
            || !Meta.ServerConnection.CanAsk()
            || _postmatchScreen is not { isScreenEnabled: true }
        )
            yield break;
        // Cleared before the claim, because a callback that ran immediately would otherwise have
        // its signal overwritten and the wait would not end.
        _victoryChestContinue = false;
        Account.Instance.ClaimVictoryChestReward(OpenChest, () => _victoryChestContinue = true);
        yield return Wait.Until(() => _victoryChestContinue);
        // Replaces the full bar with the actual points left after the chest.
        ShowChest(After.numVictoryPoints);
    }

    /// <summary>
    /// Without rewards there is nothing to open, so the wait in FillVictoryChest is ended directly.
    /// </summary>
    private void OpenChest(KitItemsListData.Reward[] rewards)
    {
        if (rewards.Length > 0)
        {
            KitId kit = FreeRewardsConfig.Instance.victoryChestKit;
            LootboxOpenScreen.ShowRewards(rewards, kit);
            DevToDevManager.Instance.AddRewardMetric("Victory", rewards, kit);
        }
        else
            _victoryChestContinue = true;
    }

    private void ShowChest(float points)
    {
        _victoryChestSlider.Value = points;
        // Fractions from the animation are cut off in the text, so 7.8 of 10 reads 7/10 while the
        // bar moves smoothly.
        UiElements.Write(_victoryChestCount, $"{(int)points}/{(int)_victoryChestSlider.Max}");
    }
}
