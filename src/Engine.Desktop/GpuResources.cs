namespace Engine.Desktop;

/// <summary>Frees GPU objects whose owners were garbage collected.</summary>
internal static class GpuResources
{
    private static readonly List<(WeakReference<EngineObject> Owner, IDisposable Kept)> Kept = [];

    public static void Add(EngineObject owner, IDisposable kept) => Kept.Add((new(owner), kept));

    public static void Clear()
    {
        foreach ((_, IDisposable kept) in Kept)
            kept.Dispose();
        Kept.Clear();
    }

    /// <summary>Checks a part of the list in each frame.</summary>
    public static void Sweep(long frame)
    {
        for (int i = Kept.Count - 1 - (int)(frame % 64); i >= 0; i -= 64)
        {
            if (Kept[i].Owner.TryGetTarget(out _))
                continue;
            Kept[i].Kept.Dispose();
            Kept[i] = Kept[^1];
            Kept.RemoveAt(Kept.Count - 1);
        }
    }
}
