namespace Game.UI;

/// <summary>Links to the developers and the community.</summary>
public sealed class FeedbackScreen : AbstractScreen;
