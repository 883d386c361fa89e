namespace Game.UI;

/// <summary>Holds what is left of the older friends screen: the row of its sections.</summary>
public sealed class SampleFriendsScreen : AbstractScreen;
