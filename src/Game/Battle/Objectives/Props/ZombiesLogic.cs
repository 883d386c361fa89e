namespace Game;

/// <summary>A horde that comes at its time.</summary>
public sealed class ZombiesLogic : TimedAnimation;
