namespace Game;

/// <summary>The same shot with another flourish.</summary>
public sealed class WhipAbility : SuperShotAbility;
