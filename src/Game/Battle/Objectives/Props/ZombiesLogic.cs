namespace Game;

/// <summary>A horde of zombies that appears at a set time.</summary>
public sealed class ZombiesLogic : TimedAnimation;
