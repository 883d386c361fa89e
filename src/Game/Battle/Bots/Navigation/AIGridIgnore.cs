namespace Game;

/// <summary>Marks what bots may walk through: the grid is made as if it weren't there.</summary>
public sealed class AIGridIgnore : Component;
