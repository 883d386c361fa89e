using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One copy of a mesh, as the graphics card reads it: three rows of its pose, a colour, and light of its own.</summary>
[StructLayout(LayoutKind.Sequential)]
struct Instance
{
    public Vector4 X,
        Y,
        Z,
        Tint,
        /// <summary>Light of its own in x, y, z; progress or width in w, as the look wants it.</summary>
        Extra;

    public const int Size = 80;

    public void SetPose(in Matrix4x4 m) =>
        (X, Y, Z) = (
            new(m.M11, m.M21, m.M31, m.M41),
            new(m.M12, m.M22, m.M32, m.M42),
            new(m.M13, m.M23, m.M33, m.M43)
        );
}
