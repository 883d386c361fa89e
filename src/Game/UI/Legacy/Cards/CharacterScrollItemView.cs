namespace Game.UI;

/// <summary>A hero in the list of all heroes.</summary>
public sealed class CharacterScrollItemView : HeroCardScrollItemView;
