namespace Game;

/// <summary>A point that both teams fill.</summary>
public sealed class NeutralPoint : FastBehaviour;
