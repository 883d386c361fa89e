namespace Engine;

/// <summary>Keeps two bodies as they are to each other.</summary>
public sealed class FixedJoint : Joint { }
