/*
 * Holds a bone's offset and combines offsets: one mixes two by weight, another stacks them. A
 * default value has zero size and opacity, so a pose should start from Rest.
 */
using System.Numerics;

namespace Engine;

/// <summary>The offset of a bone from its rest pose.</summary>
internal struct BonePose
{
    public static readonly BonePose Rest = new()
    {
        Turn = Quaternion.Identity,
        Size = Vector3.One,
        Opacity = 1,
    };

    public Quaternion Turn;
    public Vector3 Move;
    public Vector3 Size;
    public float Opacity;

    /// <summary>
    /// Weights outside 0 to 1 act as 0 or 1, and those ends return the input unchanged, without
    /// rounding.
    /// </summary>
    public static BonePose Mix(in BonePose a, in BonePose b, float part) =>
        part >= 1 ? b
        : part <= 0 ? a
        : new()
        {
            Turn = Quaternion.Lerp(a.Turn, b.Turn, part),
            Move = Vector3.Lerp(a.Move, b.Move, part),
            Size = Vector3.Lerp(a.Size, b.Size, part),
            Opacity = a.Opacity + (b.Opacity - a.Opacity) * part,
        };

    /// <summary>This pose with another one added.</summary>
    public readonly BonePose Plus(in BonePose other) =>
        new()
        {
            Turn = Turn * other.Turn,
            Move = Move + other.Move,
            Size = Size * other.Size,
            Opacity = Opacity * other.Opacity,
        };

    public static Quaternion FromDegrees(Vector3 v)
    {
        v *= MathF.PI / 180;
        // X is pitch, Y yaw and Z roll; roll is applied first, then pitch, then yaw.
        return Quaternion.CreateFromYawPitchRoll(v.Y, v.X, v.Z);
    }
}
