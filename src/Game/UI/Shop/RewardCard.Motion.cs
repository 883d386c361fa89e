namespace Game.UI2;

// How a card comes up.
public sealed partial class RewardCard
{
    /// <summary>The level that the shards are enough for rolls in.</summary>
    public IEnumerator<Wait> UpdateScroll(int number)
    {
        yield return Wait.Seconds(1.2f);
        _scrollCounter!.Object.IsActive = true;
        _scrollCounter.UpdateCounter(number - 1);
        yield return Wait.Seconds(0.4f);
        _scrollCounter.UpdateCounter(number);
    }

    public void AnimateProgressBar()
    {
        if (_heroData is { } hero)
            Run(Count(hero));
    }

    private IEnumerator<Wait> Count(HeroData hero)
    {
        const float most = 1;
        int owned = Account.Instance.GetHeroShards(hero.id),
            required = Upgrades.Next(hero, Account.Instance.GetHeroLevel(hero.id)).requiredShards;
        float time = Math.Min(owned * 0.035f, most);
        for (float passed = 0; passed < time; passed += Clock.Delta)
        {
            ShowShards((int)(owned * passed / time), required);
            yield return Wait.Frame;
        }
        ShowShards(owned, required);
    }
}
