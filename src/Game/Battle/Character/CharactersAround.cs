namespace Game;

/// <summary>Finds the characters in a sphere.</summary>
public static class CharactersAround
{
    private static readonly Collider[] s_touched = new Collider[64];
    private static readonly Hit[] s_hits = new Hit[64];

    public static void Find(Vector3 centre, float radius, List<Character> into)
    {
        into.Clear();
        LayerMask layers = GameplayConfig.Instance.characterLayers;
        int count = Physics.Overlap(Probe.Sphere(centre, radius), layers, false, s_touched);
        for (int i = 0; i < Math.Min(count, s_touched.Length); i++)
            Add(s_touched[i], into);
        // The static buffer would keep the objects of a finished battle in memory.
        Array.Clear(s_touched);
    }

    /// <summary>
    /// Like <see cref="Find"/>, but moves the sphere down by its radius, which includes characters who stand lower.
    /// </summary>
    public static void FindBelow(Vector3 centre, float radius, List<Character> into)
    {
        into.Clear();
        LayerMask layers = GameplayConfig.Instance.characterLayers;
        Probe ball = Probe.Sphere(centre, radius);
        int count = Physics.SweepAll(ball, -Vector3.UnitY, radius, layers, false, s_hits);
        for (int i = 0; i < Math.Min(count, s_hits.Length); i++)
            Add(s_hits[i].Collider, into);
        Array.Clear(s_hits);
    }

    private static void Add(Collider touched, List<Character> into)
    {
        if (touched.Object.Get<Character>() is { } character && !into.Contains(character))
            into.Add(character);
    }
}
