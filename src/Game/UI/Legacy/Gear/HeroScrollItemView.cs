namespace Game.UI;

/// <summary>A hero that the player owns.</summary>
public sealed class HeroScrollItemView : HeroCardScrollItemView;
