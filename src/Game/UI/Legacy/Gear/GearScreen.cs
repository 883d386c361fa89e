namespace Game.UI;

/// <summary>Heroes, weapons and abilities of the player.</summary>
public sealed class GearScreen : AbstractScreen;
