/*
 * Turns the keyframes of a clip into evenly spaced samples once, so that playback only has to look
 * them up. The constructor gives each bone the index of its name in the caller's list and appends
 * unknown names, so clips bound with the same list agree on indices. Smooth interpolates between
 * keys, and Sample stores its results in a ClipTrack per bone. A player then turns its phase into
 * a position with Wrap, reads the tracks by index, and collects the events it has passed with
 * Next.
 */
using System.Numerics;

namespace Engine;

/// <summary>A clip prepared for a list of bone names: its keyframes are resampled at even intervals.</summary>
internal sealed class BoundClip
{
    /// <summary>Returned by <see cref="Grip"/> if the clip releases the limb.</summary>
    public const int Released = -1;

    /// <summary>Returned by <see cref="Grip"/> if the clip leaves the limb as it is.</summary>
    public const int Unchanged = -2;

    private readonly AnimationClip _clip;
    private readonly int[]? _grips;
    private readonly ClipEvent[] _events;
    /// <summary>
    /// Indexed like the name list; null where this clip does not animate the bone.
    /// </summary>
    private ClipTrack?[] _tracks = new ClipTrack?[32];

    /// <summary>Adds the clip's bone names to the list.</summary>
    public BoundClip(AnimationClip clip, List<string> names)
    {
        _clip = clip;
        // Next stops at the first event beyond its range, which is only right if they are in order
        // of time.
        _events = [.. clip.Events.OrderBy(e => e.At)];
        foreach ((string name, ClipKey[] keys) in clip.Turn)
        {
            Track(name, names).Turns = Sample(keys, 0, BonePose.FromDegrees);
            // In a stride, the right side repeats the left one half a clip later. Negating Y and Z
            // mirrors the rotation across the plane between left and right; for moves, negating X
            // does the same.
            if (Opposite(name) is { } other)
                Track(other, names).Turns = Sample(keys, 0.5f, v =>
                    BonePose.FromDegrees(new(v.X, -v.Y, -v.Z))
                );
        }
        foreach ((string name, ClipKey[] keys) in clip.Move)
        {
            Track(name, names).Moves = Sample(keys, 0, v => v);
            if (Opposite(name) is { } other)
                Track(other, names).Moves = Sample(keys, 0.5f, v => v with { X = -v.X });
        }
        foreach ((string name, ClipKey[] keys) in clip.Size)
            Track(name, names).Sizes = Sample(keys, 0, v => v);
        foreach ((string name, ClipKey[] keys) in clip.Fade)
            Track(name, names).Fades = Sample(keys, 0, v => v.X);
        if (clip.Grips == null)
            return;
        // Once a clip lists grips, limbs that it leaves out are released; without a list, Grip
        // reports them as unchanged.
        _grips = [Released, Released, Released, Released];
        foreach ((Limb limb, string name) in clip.Grips)
            _grips[(int)limb] = Index(name, names);
    }

    /// <summary>
    /// The minimum keeps divisions by the length finite for an empty clip.
    /// </summary>
    public float Length => Math.Max(_clip.Length, 0.001f);
    public bool Loops => _clip.Loops;
    public Vector3 Travel => _clip.Travel;

    /// <summary>
    /// The shared list may have grown since this clip was bound, so an index beyond the array means
    /// no track.
    /// </summary>
    public ClipTrack? this[int bone] => bone < _tracks.Length ? _tracks[bone] : null;

    /// <summary>The position in the clip, 0 to 1, for a phase in loops.</summary>
    public float Wrap(double phase) => (float)(Loops ? phase - Math.Floor(phase) : Math.Clamp(phase, 0, 1));

    /// <summary>
    /// Returns the next event after <paramref name="from"/> and up to <paramref name="to"/>, both in loops. A clip
    /// starts just before 0, so that an event at 0 is raised.
    /// </summary>
    public bool Next(double from, double to, ref int index, out ClipEvent due)
    {
        due = null!;
        if (_events.Length == 0 || to <= from)
            return false;
        // The index counts events across loops, starting from this pass, so callers start it at 0
        // and keep the range fixed until false is returned. With events at 0.2 and 0.8 and a range
        // from 1.5 to 2.3, 1.2 is skipped, 1.8 and 2.2 are returned, and 2.8 ends the search.
        int pass = Math.Max(0, (int)Math.Floor(from));
        for (; ; index++)
        {
            int turn = pass + index / _events.Length;
            if (turn > to || (!Loops && turn > 0))
                return false;
            due = _events[index % _events.Length];
            double at = turn + (double)due.At;
            if (at > to)
                return false;
            if (at <= from)
                continue;
            index++;
            return true;
        }
    }

    /// <summary>Index of the bone that a limb is attached to, or one of the two constants above.</summary>
    public int Grip(int limb) => _grips?[limb] ?? Unchanged;

    private static int Index(string name, List<string> names)
    {
        int i = names.IndexOf(name);
        if (i < 0)
        {
            // Names are only appended, so indices handed out earlier stay valid.
            i = names.Count;
            names.Add(name);
        }
        return i;
    }

    private ClipTrack Track(string name, List<string> names)
    {
        int i = Index(name, names);
        if (i >= _tracks.Length)
            Array.Resize(ref _tracks, i * 2);
        return _tracks[i] ??= new();
    }

    private string? Opposite(string name) =>
        _clip.IsStride && name.StartsWith("Left", StringComparison.Ordinal)
            ? string.Concat("Right", name.AsSpan(4))
            : null;

    private T[] Sample<T>(ClipKey[] keys, float shift, Func<Vector3, T> convert)
    {
        if (keys.Length == 0)
            throw new InvalidDataException("A track needs at least one key");
        if (keys.Length == 1)
            return [convert(keys[0].Value)];
        // About 40 intervals per second, between 12 and 240: one second gives 40 intervals and 41
        // samples. In a loop the last sample wraps to the same point as the first, which leaves no
        // seam.
        int count = Math.Clamp((int)MathF.Ceiling(_clip.Length * 40), 12, 240);
        T[] samples = new T[count + 1];
        for (int i = 0; i <= count; i++)
            samples[i] = convert(Smooth(keys, (float)i / count + shift));
        return samples;
    }

    /// <summary>A monotone cubic interpolation of the keyframes, without overshoot.</summary>
    private Vector3 Smooth(ClipKey[] keys, float t)
    {
        if (_clip.Loops)
            t -= MathF.Floor(t);
        // Finds the first key after t; the curve runs from the key before it to this one, and the
        // outer two neighbours only shape the slopes.
        int next = 0;
        while (next < keys.Length && keys[next].At <= t)
            next++;
        if (!_clip.Loops && next == 0)
            return keys[0].Value;
        if (!_clip.Loops && next == keys.Length)
            return keys[^1].Value;
        (float t0, Vector3 a) = Key(keys, next - 2);
        (float t1, Vector3 b) = Key(keys, next - 1);
        (float t2, Vector3 c) = Key(keys, next);
        (float t3, Vector3 d) = Key(keys, next + 1);
        float span = t2 - t1;
        if (span <= 0)
            return c;
        float u = (t - t1) / span;
        Vector3 result = default;
        for (int i = 0; i < 3; i++)
        {
            float rise = (c[i] - b[i]) / span;
            // At the ends of a clip that does not loop, the neighbour is the key itself, so the
            // slope becomes 0 and the motion eases in and out.
            float from = Slope((b[i] - a[i]) / Math.Max(t1 - t0, 1e-5f), rise);
            float to = Slope(rise, (d[i] - c[i]) / Math.Max(t3 - t2, 1e-5f));
            float u2 = u * u,
                u3 = u2 * u;
            // Cubic Hermite weights: u = 0 gives b and u = 1 gives c. Slopes are per unit of t,
            // hence the factor span.
            result[i] =
                (2 * u3 - 3 * u2 + 1) * b[i]
                + (u3 - 2 * u2 + u) * span * from
                + (3 * u2 - 2 * u3) * c[i]
                + (u3 - u2) * span * to;
        }
        return result;
    }

    /// <summary>
    /// Harmonic mean, which stays near the smaller slope: 1 and 3 give 1.5. At a peak, valley or
    /// flat stretch it is 0, which prevents overshoot and a division by zero.
    /// </summary>
    private static float Slope(float before, float after) =>
        before * after <= 0 ? 0 : 2 * before * after / (before + after);

    private (float Time, Vector3 Value) Key(ClipKey[] keys, int i)
    {
        if (!_clip.Loops)
        {
            i = Math.Clamp(i, 0, keys.Length - 1);
            return (keys[i].At, keys[i].Value);
        }
        // Keys before or after the loop are taken from the neighbouring pass, with their time
        // shifted by whole loops. With three keys, index -1 is the last key one loop earlier, so a
        // time of 0.75 becomes -0.25.
        int turns = Math.DivRem(i, keys.Length, out int index);
        if (index < 0)
        {
            index += keys.Length;
            turns--;
        }
        return (keys[index].At + turns, keys[index].Value);
    }
}
