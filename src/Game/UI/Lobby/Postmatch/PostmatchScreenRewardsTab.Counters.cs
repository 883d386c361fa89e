/*
 * Counts gold and experience up from the state before the match to the state after it.
 * ResetCounters shows the starting values, then AnimateCounters works out the gain and starts
 * parallel animations for the texts and the level bar. Claiming the video reward sets a flag and
 * runs AnimateCounters again with the multiplied gain. ShowRewardBreakdown separately lists what
 * the match, the kills and the badges paid.
 */
using Game.UI;
using Reason = Game.Meta.MatchDoneEvent.Reward.Reason;

namespace Game.UI2;

// Animation of gold and experience.
public sealed partial class PostmatchScreenRewardsTab
{
    [Authored]
    private ShardSlider _expSlider = null!;

    /// <summary>The total, the gain of the match, and the additional gain with premium.</summary>
    [Authored]
    private Text[] _experience = [];

    [Authored]
    private Text[] _currency = [];

    [Authored]
    private AnimatedRectTransform? _levelMarker;

    [Authored]
    private Text? _levelMarkerText;

    [Authored]
    private Text? _levelText;

    [Authored]
    private AudioClipPlayer? _audioNumbersLoop;

    // The parts of the reward, without the premium bonus.
    [Authored]
    private PostmatchRewardInfo _payForMatch = null!;

    [Authored]
    private PostmatchRewardInfo _payForKills = null!;

    [Authored]
    private PostmatchRewardInfo _payForBadges = null!;

    [Authored]
    private Button _videoReward = null!;

    [Authored]
    private SceneObject _videoClaimed = null!;

    private bool _videoAdClaimed;

    private void ShowRewardBreakdown()
    {
        // Splits the rewards into kills (true) and everything else (false). A lookup returns an
        // empty sequence for a key it lacks, so a match without kill rewards shows 0.
        ILookup<bool, (int softCurrency, int experience)> lines = Result.rewards.ToLookup(
            line => line.reason == Reason.Kills,
            line => (line.softCurrency, line.experience)
        );
        Write(_payForMatch, lines[false]);
        Write(_payForKills, lines[true]);
        // A badge pays once for each time it was earned: 5 gold for a badge earned 3 times adds
        // 15.
        Write(
            _payForBadges,
            from earned in _achievements
            let worth = earned.Badge.GetRewards(Result)
            select (worth.softCurrencyReward * earned.Amount, worth.experience * earned.Amount)
        );

        static void Write(PostmatchRewardInfo line, IEnumerable<(int Soft, int Experience)> pay) =>
            line.SetData(pay.Sum(part => part.Soft).ToString(), pay.Sum(part => part.Experience));
    }

    [CalledByContent]
    public void OnVideoRewardClick() =>
        VideoAdManager.Instance.ShowPostmatchRewardedVideo(OnVideoClaimed, checkMeta: true);

    private void OnVideoClaimed()
    {
        // The flag must be set before AnimateCounters, which reads it to multiply the gain.
        _videoAdClaimed = _skip = true;
        DialogMessageScreen.HideDialogMessage();
        UpdateConditional();
        AnimateCounters();
    }

    private void ResetCounters()
    {
        _currency[0].Value = UIConfig.Delimit(Before.softCurrency);
        _experience[0].Value = UIConfig.Delimit(Before.experience);
        // Each array starts with the total; the remaining texts show gains and begin at zero.
        foreach (Text gain in (Text[])[.. _currency[1..], .. _experience[1..]])
            gain.Value = "+0";
        ShowExperience(Before.experience);
    }

    private void ShowExperience(int experience)
    {
        PlayerProgressionConfig rules = PlayerProgressionConfig.Instance;
        // The bar spans the step from the shown level to the next. If the maximum is 50, a player
        // at level 50 sees the step from 49 to 50, because there is no level 51 to aim for, while
        // the text still says 50.
        int level = rules.GetLevel(experience),
            // At the maximum level, the step to it is shown as full.
            shown = Math.Min(level, rules.MaxPlayerLevel - 1);
        _expSlider.maxValue = rules.GetExperience(shown + 1);
        _expSlider.minValue = rules.GetExperience(shown);
        _expSlider.value = experience;
        UiElements.Write(_levelText, TextsManager.GetTextFormat("hero_level", level));
    }

    private void AnimateCounters()
    {
        // More badges give a longer animation, but never below 1. At 0.2 per card, 3 cards would
        // give 0.6 and are raised to 1, while 10 cards give 2.
        float time = Math.Max(_cardTime * _achievements.Count, 1);
        // One override that isn't zero is enough to use both. With overrideSoft at 200 and
        // overrideExp at 0, the experience gain is 0 even if the account's experience rose.
        bool isOverridden = Result.overrideSoft != 0 || Result.overrideExp != 0;
        int soft = isOverridden ? Result.overrideSoft : (int)(After.softCurrency - Before.softCurrency),
            experience = isOverridden ? Result.overrideExp : After.experience - Before.experience;
        PremiumConfig premium = PremiumConfig.Instance;
        // The casts drop fractions: 101 with a factor of 1.5 becomes 151. The metric is sent only
        // in the other branch, so the replay after the video doesn't report the reward again.
        if (_videoAdClaimed)
            (soft, experience) = (
                (int)(soft * premium.softCurrencyMultiplier),
                (int)(experience * premium.experienceMultiplier)
            );
        else
            DevToDevManager.Instance.AddRewardMetricForPatches(soft, false);
        // Players with premium already received the bonus.
        bool hasPremium = Before.hasPremium;
        Roll(_currency, Before.softCurrency, soft, hasPremium ? 1 : premium.softCurrencyMultiplier, time);
        Roll(_experience, Before.experience, experience, hasPremium ? 1 : premium.experienceMultiplier, time);
        Run(SliderAnimation(Before.experience, Before.experience + experience, time));
    }

    /// <summary>
    /// With 1000 before, a gain of 200 and a premium factor of 1.5, the first text counts from 1000
    /// to 1200, the second to +200 and the others to +300. The array needs at least two texts.
    /// </summary>
    private void Roll(Text[] texts, long before, int gain, float premium, float time)
    {
        Run(PointsAnimation(texts[0], "", before, before + gain, time));
        Run(PointsAnimation(texts[1], "+", 0, gain, time));
        foreach (Text text in texts[2..])
            Run(PointsAnimation(text, "+", 0, (int)(gain * premium), time));
    }

    private IEnumerator<Wait> PointsAnimation(Text text, string sign, long from, long to, float time)
    {
        // Pace divides the frame time, so a smaller value ends the animation sooner. It is read
        // each frame and can change midway.
        for (float passed = 0; passed < time; passed += Clock.Delta / Pace)
        {
            // The calculation uses double because a float holds only about seven digits, too few
            // for large balances.
            text.Value = sign + UIConfig.Delimit((long)(from + (to - from) * (double)(passed / time)));
            yield return Wait.Frame;
        }
        // The loop stops before it shows the end value, so the exact amount is written here.
        text.Value = sign + UIConfig.Delimit(to);
    }

    private IEnumerator<Wait> SliderAnimation(int from, int to, float time)
    {
        PlayerProgressionConfig rules = PlayerProgressionConfig.Instance;
        // The first level stays fixed for the marker, while the second variable remembers the last
        // level announced. Rising from 4 to 6 shows +1 and then +2, or just +2 if both steps fall
        // in one frame.
        int first = rules.GetLevel(from),
            level = first;
        _audioNumbersLoop.OrNull()?.Play();
        for (float passed = 0; passed < time; passed += Clock.Delta / Pace)
        {
            Show((int)Ease.Lerp(from, to, passed / time));
            yield return Wait.Frame;
        }
        Show(to);
        _audioNumbersLoop.OrNull()?.Stop();

        void Show(int experience)
        {
            ShowExperience(experience);
            int now = rules.GetLevel(experience);
            if (now <= level)
                return;
            level = now;
            UiElements.Write(_levelMarkerText, "+" + (level - first));
            _levelMarker.OrNull()?.PlayAll();
            _levelMarker.OrNull()?.Object.GetBelow<Sparks>()?.Play();
            _audioLeagueGain.OrNull()?.Play();
        }
    }
}
