namespace Game;

/// <summary>Names of a skin's materials in battle and on screens.</summary>
public record struct HeroSkinAssets(string HeroMaterial, string HeroMaterialForUi);
