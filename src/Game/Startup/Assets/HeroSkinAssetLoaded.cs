/*
 * Pairs a skin's battle and UI materials, both null until assigned.
 */
namespace Game;

public sealed class HeroSkinAssetLoaded
{
    /// <summary>
    /// Matches the two material fields below.
    /// </summary>
    public const int NumResourcesPerCharacter = 2;

    public Material? HeroMaterial;
    public Material? HeroMaterialForUi;
}
