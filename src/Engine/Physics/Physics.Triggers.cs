namespace Engine;

public static partial class Physics
{
    private static List<TriggerPair> _overlaps = [];
    private static List<TriggerPair> _lastOverlaps = [];

    private static void ResetTriggers()
    {
        _overlaps.Clear();
        _lastOverlaps.Clear();
    }

    private static void ReportTriggers()
    {
        (_overlaps, _lastOverlaps) = (_lastOverlaps, _overlaps);
        _overlaps.Clear();
        foreach (Collider trigger in Triggers)
        {
            TriggerCast cast = new(trigger, _overlaps);
            Search(ref cast);
        }
        _overlaps.Sort(TriggerPair.ByAge);

        // Both lists are sorted: pairs only in the old one have ended, pairs only in the new one are new.
        int old = 0;
        foreach (TriggerPair pair in _overlaps)
        {
            int order = -1;
            while (old < _lastOverlaps.Count && (order = TriggerPair.ByAge(_lastOverlaps[old], pair)) < 0)
                Report(Hook.TriggerExit, _lastOverlaps[old++]);
            bool isOld = old < _lastOverlaps.Count && order == 0;
            if (isOld)
                old++;
            Report(isOld ? Hook.TriggerStay : Hook.TriggerEnter, pair);
        }
        while (old < _lastOverlaps.Count)
            Report(Hook.TriggerExit, _lastOverlaps[old++]);
    }

    private static void Report(Hook hook, TriggerPair pair)
    {
        // An earlier hook may have disabled one side.
        if (pair.IsInWorld)
            Report(hook, pair.A, pair.B);
        if (pair.IsInWorld)
            Report(hook, pair.B, pair.A);
    }

    /// <summary>Calls the hook on the collider's object and on that of its body.</summary>
    private static void Report(Hook hook, Collider own, object with)
    {
        Body? body = own.Home;
        own.Object.CallHook(hook, with);
        if (body != null && body.Object != own.Object)
            body.Object.CallHook(hook, with);
    }
}
