/*
 * Keeps one list for each hook that is called across all objects, and a separate queue for
 * OnStart. Join enters a component into the lists that its table names, and each list takes in
 * newcomers at its next call. RunStarts instead repeats until its queue is empty or the round
 * limit is reached.
 */
namespace Engine;

/// <summary>Calls the hooks of all running components.</summary>
internal static class Hooks
{
    /// <summary>
    /// Ends the loop if every OnStart creates another component; what is left stays queued for the
    /// next RunStarts.
    /// </summary>
    private const int StartRounds = 100;

    private static readonly HookList Steps = new(Hook.Step);
    private static readonly HookList Frames = new(Hook.Frame);
    private static readonly HookList LateFrames = new(Hook.LateFrame);
    private static readonly HookList Overlays = new(Hook.Overlay);
    private static readonly HookList Quits = new(Hook.Quit);
    private static readonly HookList Pauses = new(Hook.Paused);

    private static readonly HookList[] All = [Steps, Frames, LateFrames, Overlays, Quits, Pauses];

    /// <summary>
    /// Order -5 goes before 0; equal orders fall back to age, as List.Sort alone wouldn't keep
    /// their sequence.
    /// </summary>
    private static readonly Comparison<Component> ByOrder = (a, b) =>
        a.Table.Order != b.Table.Order ? a.Table.Order.CompareTo(b.Table.Order) : a.Age.CompareTo(b.Age);
    private static List<Component> _starting = [];
    /// <summary>
    /// Swapped with the other list each round, so that a hook can add here while that one is
    /// enumerated. Such a component starts in the next round, even if its order is lower.
    /// </summary>
    private static List<Component> _nextStarting = [];

    public static void Join(Component c)
    {
        Hook hooks = c.Table.Hooks;
        if ((hooks & Hook.Step) != 0)
            Steps.Join(c);
        if ((hooks & Hook.Frame) != 0)
            Frames.Join(c);
        if ((hooks & Hook.LateFrame) != 0)
            LateFrames.Join(c);
        if ((hooks & Hook.Overlay) != 0)
            Overlays.Join(c);
        if ((hooks & Hook.Quit) != 0)
            Quits.Join(c);
        if ((hooks & Hook.Paused) != 0)
            Pauses.Join(c);
    }

    public static void JoinStarts(Component c) => _nextStarting.Add(c);

    /// <summary>Calls <c>OnStart</c> on new components, including those created meanwhile.</summary>
    public static void RunStarts()
    {
        for (int round = 0; _nextStarting.Count > 0 && round < StartRounds; round++)
        {
            (_starting, _nextStarting) = (_nextStarting, _starting);
            _starting.Sort(ByOrder);
            foreach (Component c in _starting)
                c.StartOnce();
            _starting.Clear();
        }
    }

    public static void RunSteps() => Steps.Call();

    public static void RunFrames() => Frames.Call();

    public static void RunLateFrames() => LateFrames.Call();

    public static void RunOverlays() => Overlays.Call();

    public static void RunQuits() => Quits.Call();

    public static void RunPauses(bool paused) => Pauses.Call(paused ? 1 : 0);

    /// <summary>Forgets stopped components. Must not be called while a hook runs.</summary>
    public static void Clean()
    {
        // Removing members during a pass would shift them under its index, and some would be
        // skipped.
        foreach (HookList list in All)
            list.Clean();
    }

    public static void Reset()
    {
        foreach (HookList list in All)
            list.Clear();
        _starting.Clear();
        _nextStarting.Clear();
    }
}
