/*
 * Stores a bone's samples for one clip and interpolates between the two nearest to give a pose.
 * Each array may have its own length, so each is searched separately.
 */
using System.Numerics;

namespace Engine;

/// <summary>The animation of one object in a clip, as evenly spaced samples.</summary>
internal sealed class ClipTrack
{
    /// <summary>
    /// Null means that the clip does not animate this property, which then keeps its rest value.
    /// </summary>
    public Quaternion[]? Turns;
    public Vector3[]? Moves;
    public Vector3[]? Sizes;
    public float[]? Fades;

    public BonePose At(float t)
    {
        BonePose pose = BonePose.Rest;
        if (Turns != null)
        {
            (int a, int b, float part) = Find(Turns.Length, t);
            pose.Turn = Quaternion.Lerp(Turns[a], Turns[b], part);
        }
        if (Moves != null)
        {
            (int a, int b, float part) = Find(Moves.Length, t);
            pose.Move = Vector3.Lerp(Moves[a], Moves[b], part);
        }
        if (Sizes != null)
        {
            (int a, int b, float part) = Find(Sizes.Length, t);
            pose.Size = Vector3.Lerp(Sizes[a], Sizes[b], part);
        }
        if (Fades != null)
        {
            (int a, int b, float part) = Find(Fades.Length, t);
            pose.Opacity = Fades[a] + (Fades[b] - Fades[a]) * part;
        }
        return pose;
    }

    private static (int, int, float) Find(int count, float t)
    {
        // With 41 samples, t = 0.26 gives x = 10.4: samples 10 and 11, part 0.4. At t = 1, or with
        // a single sample, both indices are the last one.
        float x = Math.Clamp(t, 0, 1) * (count - 1);
        int i = Math.Min((int)x, count - 1);
        return (i, Math.Min(i + 1, count - 1), x - i);
    }
}
