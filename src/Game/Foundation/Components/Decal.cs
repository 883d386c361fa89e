namespace _Decal;

/// <summary>
/// Settings of a decal projected onto a level. Only editors use them; the game renders the resulting mesh.
/// </summary>
public sealed class Decal : Component
{
    [Authored]
    public Material? material;

    [Authored]
    public Sprite? sprite;

    /// <summary>Maximum angle in degrees between a face and the projection; steeper faces are skipped.</summary>
    [Authored]
    public float maxAngle = 90;

    /// <summary>Offset from the surface, to prevent z-fighting.</summary>
    [Authored]
    public float pushDistance = 0.009f;

    [Authored]
    public int affectedLayers = -1;
}
