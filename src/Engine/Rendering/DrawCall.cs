using System.Numerics;

namespace Engine;

/// <summary>A range of instances of one mesh part; the poses of bones start at <see cref="Bones"/>.</summary>
struct DrawCall
{
    public Mesh Mesh;
    public int Part,
        First,
        Count,
        Bones,
        BoneRows;
    public ShaderKind ShaderKind;
    public Texture? Texture;

    /// <summary>The texture is a repeating pattern projected on the mesh, without texture coordinates.</summary>
    public bool IsSkin;
    public Vector4 Second,
        TextureShift;
    public float Order;
}
