namespace Game.UI2;

// Gold and experience.
public sealed partial class PostmatchScreenRewardsTab
{
    [Authored]
    private ShardSlider _expSlider = null!;

    /// <summary>The sum, what the match added, and twice what it would have added with premium.</summary>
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

    private void ResetCounters()
    {
        _currency[0].Value = Before.softCurrency.ToString();
        _experience[0].Value = Before.experience.ToString();
        foreach (Text gain in (Text[])[.. _currency[1..], .. _experience[1..]])
            gain.Value = "+0";
        ShowExperience(Before.experience);
    }

    private void ShowExperience(int experience)
    {
        PlayerProgressionConfig rules = PlayerProgressionConfig.Instance;
        int level = rules.GetLevel(experience);
        _expSlider.maxValue = rules.GetExperience(level + 1);
        _expSlider.minValue = rules.GetExperience(level);
        _expSlider.value = experience;
        Part.Write(_levelText, TextsManager.GetTextFormat("hero_level", level));
    }

    private void AnimateCounters()
    {
        float time = Math.Max(_cardTime * _achievements.Count, 1);
        int soft = (int)(After.softCurrency - Before.softCurrency) + Result.overrideSoft,
            experience = After.experience - Before.experience + Result.overrideExp;
        // Who has premium already has what it gives.
        PremiumConfig premium = PremiumConfig.Instance;
        bool hasPremium = Before.hasPremium;
        Roll(_currency, Before.softCurrency, soft, hasPremium ? 1 : premium.softCurrencyMultiplier, time);
        Roll(_experience, Before.experience, experience, hasPremium ? 1 : premium.experienceMultiplier, time);
        Run(SliderAnimation(Before.experience, Before.experience + experience, time));
        DevToDevManager.Instance.AddRewardMetricForPatches(soft, false);
    }

    private void Roll(Text[] texts, long before, int gain, float premium, float time)
    {
        Run(PointsAnimation(texts[0], "", before, before + gain, time));
        Run(PointsAnimation(texts[1], "+", 0, gain, time));
        foreach (Text text in texts[2..])
            Run(PointsAnimation(text, "+", 0, (int)(gain * premium), time));
    }

    private IEnumerator<Wait> PointsAnimation(Text text, string sign, long from, long to, float time)
    {
        for (float passed = 0; passed < time; passed += Clock.Delta / Pace)
        {
            text.Value = sign + (long)(from + (to - from) * (double)(passed / time));
            yield return Wait.Frame;
        }
        text.Value = sign + to;
    }

    private IEnumerator<Wait> SliderAnimation(int from, int to, float time)
    {
        PlayerProgressionConfig rules = PlayerProgressionConfig.Instance;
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
            Part.Write(_levelMarkerText, "+" + (level - first));
            if (level == first + 1)
                _levelMarker.OrNull()?.PlayAll();
        }
    }
}
