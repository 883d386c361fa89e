namespace Game;

/// <summary>A <see cref="SuperShotAbility"/> for which content chooses another animation.</summary>
public sealed class WhipAbility : SuperShotAbility;
