/*
 * Pairs a position with a rotation; Lerp blends both, renormalising the rotation.
 */
using System.Numerics;

namespace Engine;

internal readonly record struct Pose(Vector3 Position, Quaternion Rotation)
{
    public static Pose Lerp(in Pose a, in Pose b, float part) =>
        new(Vector3.Lerp(a.Position, b.Position, part), Quaternion.Lerp(a.Rotation, b.Rotation, part));
}
