namespace Game.UI2;

/// <summary>A hero that the player can start the match with.</summary>
public sealed class PrematchHeroCard : Component
{
    [Authored]
    private HeroCard _card = null!;

    /// <summary>Shown if there are enough shards for an upgrade.</summary>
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
