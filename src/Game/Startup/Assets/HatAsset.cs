namespace Game;

/// <summary>Asset names of a hat's model and material.</summary>
public record struct HatAsset(string Mesh, string HatMaterial);
