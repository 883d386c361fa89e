/*
 * Holds a hat's material and model object, both null until assigned.
 */
namespace Game;

public sealed class HatAssetsLoaded
{
    public Material? HatMaterial;
    public SceneObject? MeshRenderer;
}
