using System.Numerics;

namespace Engine;

/// <summary>A stretch of instances drawn with one mesh part; limbs have their poses at <see cref="Bones"/>.</summary>
struct DrawCall
{
    public Mesh Mesh;
    public int Part,
        First,
        Count,
        Bones,
        BoneRows;
    public Look Look;
    public Texture? Texture;

    /// <summary>The texture is a pattern that repeats, and needs no coordinates in the mesh.</summary>
    public bool IsSkin;
    public Vector4 Second,
        TextureShift;
    public float Order;
}
