namespace Game;

/// <summary>Removed as soon as its health is 0.</summary>
public sealed class SolidObject : VanishingObject;
