namespace Engine;

/// <summary>An asynchronous load. A coroutine can wait for it: <c>Wait.For(loading)</c>.</summary>
public sealed class Loading
{
    internal Loading(bool isHeld = false)
    {
        IsHeld = isHeld;
    }

    public bool IsDone { get; private set; }

    /// <summary>0 to 1; stays at 0.9 until <see cref="Release"/> if held.</summary>
    public float Progress { get; internal set; }

    internal bool IsHeld { get; private set; }

    /// <summary>Lets a held load finish.</summary>
    public void Release() => IsHeld = false;

    internal void Finish()
    {
        Progress = 1;
        IsDone = true;
    }
}
