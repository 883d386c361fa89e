namespace Game;

/// <summary>Asset names of a skin's materials, in battle and in the UI.</summary>
public record struct HeroSkinAssets(string HeroMaterial, string HeroMaterialForUi);
