namespace Game.UI2;

// Animations of the card.
public sealed partial class RewardCard
{
    private const float SecondsPerShard = 0.035f;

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

    public void AnimateProgressBar()
    {
        if (_heroData is { } hero)
            Run(Count(hero));
    }

    private IEnumerator<Wait> Count(HeroData hero)
    {
        int owned = Account.Instance.GetHeroShards(hero.id),
            required = Upgrades.Next(hero, Account.Instance.GetHeroLevel(hero.id)).requiredShards;
        for (float passed = 0; passed < owned * SecondsPerShard; passed += Clock.Delta)
        {
            ShowShards((int)(passed / SecondsPerShard), required);
            yield return Wait.Frame;
        }
        ShowShards(owned, required);
    }
}
