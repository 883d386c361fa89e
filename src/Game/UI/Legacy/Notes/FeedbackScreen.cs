namespace Game.UI;

/// <summary>Ways to reach the makers of the game, and its players.</summary>
public sealed class FeedbackScreen : AbstractScreen;
