/*
 * Ties a geometry id to its asset names and to three preview cameras: two perspective ones with a
 * field of view and an orthographic one with a size. The camera settings start as objects full of
 * zeros, not as null.
 */
namespace Game;

/// <summary>The model of a weapon, and the camera positions for its previews.</summary>
public sealed class WeaponGeometryData
{
    public sealed class PerspectiveRendererSettings
    {
        public Vector3 position;
        public Vector3 eulerAngles;
        public float fieldOfView;
    }

    public sealed class OrthographicRendererSettings
    {
        public Vector3 position;
        public Vector3 eulerAngles;
        public float orthographicSize;
    }

    public WeaponGeometryId id;
    public WeaponGeometryAssets assets;
    public PerspectiveRendererSettings perspectivePreview = new();
    public PerspectiveRendererSettings altPerspectivePreview = new();
    public OrthographicRendererSettings orthographicPreview = new();
}
