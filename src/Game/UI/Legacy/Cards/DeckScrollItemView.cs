namespace Game.UI;

/// <summary>A hero in the player's deck.</summary>
public sealed class DeckScrollItemView : HeroCardScrollItemView;
