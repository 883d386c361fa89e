namespace Game;

/// <summary>Asset name of a chest's template, which is loaded when the chest is opened.</summary>
public record struct ChestVisualAssets(string Asset);
