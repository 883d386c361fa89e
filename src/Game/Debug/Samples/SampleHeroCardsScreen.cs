namespace Game.UI;

/// <summary>The two older cards of heroes that no screen lists, a tab for each.</summary>
public sealed class SampleHeroCardsScreen : AbstractScreen;
