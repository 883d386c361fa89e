namespace Game;

/// <summary>Names of a weapon's models in battle and on screens.</summary>
public record struct WeaponGeometryAssets(string Asset, string AssetForUi);
