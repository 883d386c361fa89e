/*
 * Holds a chest's template object, which is null until assigned.
 */
namespace Game;

public sealed class ChestVisualAssetLoaded
{
    public SceneObject? ChestTemplate;
}
