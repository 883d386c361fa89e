namespace Game;

/// <summary>Excludes an object from the navigation grid, so that bots can walk through it.</summary>
public sealed class AIGridIgnore : Component;
