namespace Game;

/// <summary>Stands as long as its health lasts, then it is gone.</summary>
public sealed class SolidObject : VanishingObject;
