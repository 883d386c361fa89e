namespace Game;

/// <summary>Where supplies come down.</summary>
public sealed class ScavengingSupplyArea : FastBehaviour;
