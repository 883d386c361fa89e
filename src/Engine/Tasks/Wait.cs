namespace Engine;

internal enum WaitKind
{
    Frame,
    EndOfFrame,
    Step,
    Seconds,
    RealSeconds,
    Until,
    Task,
    Loading,
    Inner,
}

/// <summary>What a task yields: when it wants to go on. May be kept and yielded again.</summary>
public readonly struct Wait
{
    internal readonly WaitKind Kind;
    internal readonly float Time;
    internal readonly object? With;

    private Wait(WaitKind kind, float time = 0, object? with = null)
    {
        Kind = kind;
        Time = time;
        With = with;
    }

    /// <summary>The next frame, never this one.</summary>
    public static Wait Frame => default;

    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    /// <summary>After the next simulation.</summary>
    public static Wait Step => new(WaitKind.Step);

    public static Wait Seconds(float game) => new(WaitKind.Seconds, game);

    public static Wait RealSeconds(float seconds) => new(WaitKind.RealSeconds, seconds);

    public static Wait Until(Func<bool> test) => new(WaitKind.Until, 0, test);

    public static Wait For(GameTask task) => new(WaitKind.Task, 0, task);

    public static Wait For(Loading loading) => new(WaitKind.Loading, 0, loading);

    /// <summary>The inner body is a part of the outer one, and stopped with it.</summary>
    public static Wait For(IEnumerator<Wait> inner) => new(WaitKind.Inner, 0, inner);
}
