/*
 * Holds two loaded model templates, the second for screens; either may be null.
 */
namespace Game;

public sealed class WeaponGeometryAssetLoaded
{
    public const int NumResourcesPerCharacter = 2;

    public SceneObject? GeometryTemplate;
    public SceneObject? GeometryTemplateForUi;
}
