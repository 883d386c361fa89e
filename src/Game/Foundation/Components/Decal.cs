namespace _Decal;

/// <summary>How a flat picture was laid onto a level. Editors read it; the game shows the finished mesh.</summary>
public sealed class Decal : Component
{
    [Authored]
    public Material? material;

    [Authored]
    public Sprite? sprite;

    /// <summary>Steeper faces stay free.</summary>
    [Authored]
    public float maxAngle = 90;

    /// <summary>Off the face, so that the two don't flicker.</summary>
    [Authored]
    public float pushDistance = 0.009f;

    [Authored]
    public int affectedLayers = -1;
}
