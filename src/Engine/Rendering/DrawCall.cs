using System.Numerics;

namespace Engine;

/// <summary>A range of instances of one mesh part; the poses of bones start at <see cref="Bones"/>.</summary>
internal struct DrawCall
{
    public Mesh Mesh;
    public int Part,
        First,
        Count,
        Bones,
        BoneRows;

    /// <summary>The lamps that reach the instances, as a bit mask.</summary>
    public int Lamps;

    /// <summary>Not at rest, such as people, bodies and smoke.</summary>
    public bool Moves;

    /// <summary>Its silhouette also shows through what moves.</summary>
    public bool ShowsThroughAll;
    public ShaderKind ShaderKind;
    public Texture? Texture;

    /// <summary>The texture is a repeating pattern projected on the mesh, without texture coordinates.</summary>
    public bool IsSkin;
    public Vector4 Second,
        TextureShift;
    public float Order;
}
