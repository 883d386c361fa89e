namespace Game.UI2;

/// <summary>One of the heroes with whom a match can begin.</summary>
public sealed class PrematchHeroCard : Component
{
    [Authored]
    private HeroCard _card = null!;

    /// <summary>On a hero with enough shards for his next level.</summary>
    [Authored]
    private SceneObject _levelUp = null!;

    public int Preset { get; private set; }

    public void SetHeroData(HeroData hero, int preset, Action<PrematchHeroCard> clicked)
    {
        Preset = preset;
        _card.SetHeroData(hero, _ => clicked(this), true, false);
        _levelUp.IsActive = _card.UpgradeAvailable;
    }

    public void SetFrame(bool isFocused) => _card.SetFrame(isFocused);
}
