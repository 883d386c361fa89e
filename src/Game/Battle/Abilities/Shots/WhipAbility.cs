namespace Game;

/// <summary>A <see cref="SuperShotAbility"/> with a different animation.</summary>
public sealed class WhipAbility : SuperShotAbility;
