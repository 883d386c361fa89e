namespace Engine;

/// <summary>Objects and components to be destroyed at the end of a frame.</summary>
internal static class DestructionQueue
{
    private static readonly List<(EngineObject Who, double At)> Waiting = [];

    public static void Add(EngineObject who, float after = 0)
    {
        if (who.IsDestroyed)
            return;
        if (after <= 0 && who is SceneObject o)
            o.IsLeaving = true;
        Waiting.Add((who, after <= 0 ? double.MinValue : Clock.Now + after));
    }

    public static void Run()
    {
        if (Waiting.Count == 0)
            return;
        int kept = 0;
        // The list can grow during the loop; additions are destroyed in the same frame.
        for (int i = 0; i < Waiting.Count; i++)
        {
            (EngineObject Who, double At) entry = Waiting[i];
            if (entry.Who.IsDestroyed)
                continue;
            if (entry.At > Clock.Now)
            {
                Waiting[kept++] = entry;
                continue;
            }
            if (entry.Who is SceneObject o)
                o.DestroyNow();
            else
                ((Component)entry.Who).Object.Drop((Component)entry.Who);
        }
        Waiting.RemoveRange(kept, Waiting.Count - kept);
    }

    public static void Reset() => Waiting.Clear();
}
