namespace Game.UI;

/// <summary>Lists the player's heroes, weapons and abilities.</summary>
public sealed class GearScreen : AbstractScreen;
