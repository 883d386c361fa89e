namespace Game.UI2;

// How a card comes up.
public sealed partial class RewardCard
{
    private const float TurnTime = 0.3f;

    /// <summary>Turns its face to the player.</summary>
    public IEnumerator<Wait> Turn()
    {
        Part.Show(_cardBack, true);
        for (float passed = 0; passed < TurnTime; passed += Clock.RealDelta)
        {
            float part = passed / TurnTime;
            Object.LocalScale = new(Math.Abs(1 - 2 * part), 1, 1);
            if (part > 0.5f)
                Part.Show(_cardBack, false);
            yield return Wait.Frame;
        }
        ActionCard();
    }

    /// <summary>Shows its face at once.</summary>
    public void ActionCard()
    {
        Part.Show(_cardBack, false);
        Object.LocalScale = Vector3.One;
    }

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
