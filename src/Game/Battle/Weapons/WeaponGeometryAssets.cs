namespace Game;

/// <summary>Asset names of a weapon's models in battle and in the UI.</summary>
public record struct WeaponGeometryAssets(string Asset, string AssetForUi);
