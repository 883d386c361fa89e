namespace Game;

/// <summary>A ship that sails at its time.</summary>
public sealed class ShipLogic : TimedAnimation;
