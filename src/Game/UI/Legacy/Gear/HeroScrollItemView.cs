namespace Game.UI;

/// <summary>One of the player's heroes.</summary>
public sealed class HeroScrollItemView : HeroCardScrollItemView;
