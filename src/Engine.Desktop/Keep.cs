namespace Engine.Desktop;

/// <summary>Frees what the graphics card holds for things that the game has forgotten.</summary>
static class Keep
{
    static readonly List<(WeakReference<EngineObject> Owner, IDisposable Kept)> Kept = new();

    public static void Add(EngineObject owner, IDisposable kept) => Kept.Add((new(owner), kept));

    /// <summary>Looks at a few each frame.</summary>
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
