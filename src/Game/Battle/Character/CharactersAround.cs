namespace Game;

/// <summary>Finds the characters in a sphere.</summary>
public static class CharactersAround
{
    private static readonly Collider[] Touched = new Collider[64];
    private static readonly Hit[] Hits = new Hit[64];

    public static void Find(Vector3 centre, float radius, List<Character> into)
    {
        into.Clear();
        LayerMask layers = GameplayConfig.Instance.characterLayers;
        int count = Physics.Overlap(Probe.Sphere(centre, radius), layers, false, Touched);
        for (int i = 0; i < Math.Min(count, Touched.Length); i++)
            Add(Touched[i], into);
        // The static buffer would keep the objects of a finished battle in memory.
        Array.Clear(Touched);
    }

    /// <summary>
    /// Like <see cref="Find"/>, but moves the sphere down by its radius, which includes characters who stand lower.
    /// </summary>
    public static void FindBelow(Vector3 centre, float radius, List<Character> into)
    {
        into.Clear();
        LayerMask layers = GameplayConfig.Instance.characterLayers;
        Probe ball = Probe.Sphere(centre, radius);
        int count = Physics.SweepAll(ball, -Vector3.UnitY, radius, layers, false, Hits);
        for (int i = 0; i < Math.Min(count, Hits.Length); i++)
            Add(Hits[i].Collider, into);
        Array.Clear(Hits);
    }

    private static void Add(Collider touched, List<Character> into)
    {
        if (touched.Object.Get<Character>() is { } character && !into.Contains(character))
            into.Add(character);
    }
}
