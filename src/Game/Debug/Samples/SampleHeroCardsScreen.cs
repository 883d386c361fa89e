namespace Game.UI;

/// <summary>Shows the two legacy hero cards that no screen uses, one per tab.</summary>
public sealed class SampleHeroCardsScreen : AbstractScreen;
