namespace Game;

/// <summary>The names of a weapon's two models: in battles and on screens.</summary>
public record struct WeaponGeometryAssets(string Asset, string AssetForUi);
