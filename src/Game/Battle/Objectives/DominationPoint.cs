namespace Game;

/// <summary>A point that pays while it is held.</summary>
public sealed class DominationPoint : FastBehaviour;
