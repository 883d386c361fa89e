using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The data of one instance for the GPU: three rows of its transform, a colour, and emission.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Instance
{
    public Vector4 X,
        Y,
        Z,
        Tint;

    /// <summary>Emission in x, y, z; w depends on the shader: a fill amount or a width.</summary>
    public Vector4 Extra;

    public const int Size = 80;

    public void SetPose(in Matrix4x4 m) =>
        (X, Y, Z) = (
            new(m.M11, m.M21, m.M31, m.M41),
            new(m.M12, m.M22, m.M32, m.M42),
            new(m.M13, m.M23, m.M33, m.M43)
        );
}
