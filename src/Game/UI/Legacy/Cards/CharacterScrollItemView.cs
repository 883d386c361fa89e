namespace Game.UI;

/// <summary>A hero among all.</summary>
public sealed class CharacterScrollItemView : HeroCardScrollItemView;
