namespace Game;

/// <summary>A ship that starts moving at a set time.</summary>
public sealed class ShipLogic : TimedAnimation;
