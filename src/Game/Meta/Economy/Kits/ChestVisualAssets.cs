namespace Game;

/// <summary>Name of a chest's template, which is loaded when one is opened.</summary>
public record struct ChestVisualAssets(string Asset);
