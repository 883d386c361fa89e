namespace Game.UI;

/// <summary>A hero in the deck.</summary>
public sealed class DeckScrollItemView : HeroCardScrollItemView;
