namespace Game.UI2;

// Animations of the card.
public sealed partial class RewardCard
{
    private const float SecondsPerShard = 0.035f;
    private const float MaxSeconds = 1.2f;

    public void ActivateScrollCounter(bool activate)
    {
        if (!LockScrollCounter)
            UiElements.Show(_scrollCounter, activate);
    }

    /// <summary>The counter starts at the previous level and rolls to this one.</summary>
    public IEnumerator<Wait> UpdateScroll(int number)
    {
        yield return Wait.Seconds(1.2f);
        ActivateScrollCounter(true);
        _scrollCounter!.UpdateCounter(number - 1);
        yield return Wait.Seconds(0.4f);
        _scrollCounter.UpdateCounter(number);
    }

    /// <summary>Shows the shards from before the reward, until <see cref="AnimateProgressBar"/> counts up.</summary>
    /// <param name="later">Shards that the hero receives with later cards of the same chest.</param>
    public void RewindProgressBar(int later)
    {
        _later = later;
        if (_heroData is { } hero)
            ShowShards(ShardsBefore(hero), RequiredShards(hero));
    }

    public void AnimateProgressBar()
    {
        if (_heroData is { } hero)
            Run(Count(hero));
    }

    private IEnumerator<Wait> Count(HeroData hero)
    {
        int after = ShardsAfter(hero),
            before = ShardsBefore(hero),
            required = RequiredShards(hero);
        float time = Math.Min((after - before) * SecondsPerShard, MaxSeconds);
        for (float passed = 0; passed < time; passed += Clock.Delta)
        {
            ShowShards((int)Ease.Lerp(before, after, passed / time), required);
            yield return Wait.Frame;
        }
        ShowShards(after, required);
    }

    private int ShardsAfter(HeroData hero) => Math.Max(Account.Instance.GetHeroShards(hero.id) - _later, 0);

    private int ShardsBefore(HeroData hero) => Math.Max(ShardsAfter(hero) - _gain, 0);

    private static int RequiredShards(HeroData hero) =>
        Upgrades.Next(hero, Account.Instance.GetHeroLevel(hero.id)).requiredShards;
}
