namespace Game;

/// <summary>How easily a prop gives way.</summary>
[Pending("has its members")]
public enum Fragility;
