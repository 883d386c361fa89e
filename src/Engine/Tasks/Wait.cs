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

/// <summary>What a coroutine yields to wait for something. Instances can be stored and reused.</summary>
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

    /// <summary>Until the next frame, never the current one.</summary>
    public static Wait Frame => default;

    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    /// <summary>Until after the next physics step.</summary>
    public static Wait Step => new(WaitKind.Step);

    public static Wait Seconds(float game) => new(WaitKind.Seconds, game);

    public static Wait RealSeconds(float seconds) => new(WaitKind.RealSeconds, seconds);

    public static Wait Until(Func<bool> test) => new(WaitKind.Until, 0, test);

    public static Wait For(Coroutine task) => new(WaitKind.Task, 0, task);

    public static Wait For(Loading loading) => new(WaitKind.Loading, 0, loading);

    /// <summary>Runs another iterator as a part of this coroutine; they are stopped together.</summary>
    public static Wait For(IEnumerator<Wait> inner) => new(WaitKind.Inner, 0, inner);
}
