namespace Game;

/// <summary>What one team defends.</summary>
public sealed class BunkerObject : FastBehaviour;
