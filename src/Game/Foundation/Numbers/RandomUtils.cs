namespace Utils;

/// <summary>Random numbers that need not be the same on all peers. Where they must be, use <c>Rng.Shared</c>.</summary>
public static class RandomUtils
{
    public static int Next(int max)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(max);
        return Rng.Free.Range(0, max);
    }

    public static float Next(float max) => (float)(Fraction() * max);

    public static int Next(int min, int max)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(min, max);
        return Rng.Free.Range(min, max);
    }

    public static float Next(float min, float max) => (float)((max - min) * Fraction() + min);

    public static bool NextBool() => Next(2) == 0;

    public static T PickRandom<T>(IReadOnlyList<T> list) => list[Next(list.Count)];

    public static T PickRandom<T>(FixedSizeList<T> list) =>
        list.count > 0 ? list.buffer[Next(list.count)] : throw new ArgumentOutOfRangeException(nameof(list));

    /// <summary>Selects an element in one pass, with equal probability for each.</summary>
    public static T PickRandom<T>(IEnumerable<T> sequence)
    {
        T? pick = default(T);
        int seen = 0;
        foreach (T element in sequence)
            if (Next(++seen) == 0)
                pick = element;
        return seen > 0 ? pick! : throw new InvalidOperationException("Sequence was empty");
    }

    public static T[] Shuffle<T>(T[] array)
    {
        for (int i = 0; i < array.Length; i++)
        {
            int j = Next(i + 1);
            (array[i], array[j]) = (array[j], array[i]);
        }
        return array;
    }

    public static SceneObject[] CastBehaviorsToSceneObjects<T>(T?[] components)
        where T : Component =>
        [.. components.Where(component => component.Exists()).Select(component => component!.Object)];

    // <c>Rng.Value</c> can be exactly 1, but callers expect less than 1.
    private static double Fraction() => Rng.Free.Range(0, 1 << 30) / (double)(1 << 30);
}
