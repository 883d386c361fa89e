namespace Engine;

/// <summary>Runs all coroutines, oldest first.</summary>
internal static class CoroutineRunner
{
    private const int WaiterRounds = 100;

    private static readonly List<Coroutine> Tasks = [];

    public static bool IsEndOfFrame { get; private set; }
    public static bool IsAfterStep { get; private set; }

    public static Coroutine Start(Component owner, IEnumerator<Wait> body)
    {
        if (owner.IsDestroyed || owner.Object is not { IsActiveInTree: true })
        {
            Log.Warning($"A coroutine can't start on '{owner.Object?.Name}' because it is inactive", owner);
            body.Dispose();
            return new Coroutine(owner, null);
        }
        Coroutine task = new(owner, body);
        owner.TaskCount++;
        Tasks.Add(task);
        task.Advance();
        return task;
    }

    public static void StopAll(Component owner)
    {
        for (int i = 0; i < Tasks.Count && owner.TaskCount > 0; i++)
        {
            if (Tasks[i].Owner == owner)
                Tasks[i].Stop();
        }
    }

    public static void RunFrame()
    {
        Pass(WaitKind.Frame, false);
        for (int round = 0; round < WaiterRounds && Pass(WaitKind.Frame, true); round++) { }
        Tasks.RemoveAll(static t => t.IsDone);
    }

    public static void RunAfterStep()
    {
        IsAfterStep = true;
        Pass(WaitKind.Step, false);
        IsAfterStep = false;
    }

    public static void RunEndOfFrame()
    {
        IsEndOfFrame = true;
        Pass(WaitKind.EndOfFrame, false);
        IsEndOfFrame = false;
    }

    public static void Reset() => Tasks.Clear();

    private static bool Pass(WaitKind phase, bool waitersOnly)
    {
        bool any = false;
        int count = Tasks.Count;
        for (int i = 0; i < count; i++)
        {
            Coroutine task = Tasks[i];
            if (task.IsDone || (waitersOnly && !task.WaitsForTask) || !task.IsReady(phase))
                continue;
            any = true;
            task.Advance();
        }
        return any;
    }
}
