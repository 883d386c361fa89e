namespace Game;

/// <summary>Causes known kinds of errors to test error reporting. None of them ends the process.</summary>
public sealed class ForceCrush : Component
{
    public static void PerformAll()
    {
        Logger.LogError("CRUSH: Performing all crush actions...");
        StartExceptionRoutine();
    }

    public static void StartExceptionRoutine()
    {
        Logger.LogError("CRUSH: Action - StartExceptionCorutine");
        throw new InvalidOperationException("Thrown on purpose");
    }

    [CalledByContent]
    public void DivideByZero()
    {
        Logger.LogError("CRUSH: Action - DivideByZero");
        float zero = 0;
        Logger.Log(1 / zero);
    }

    [CalledByContent]
    public void OutOfRange()
    {
        Logger.LogError("CRUSH: Action - OutOfRange");
        string[] three = new string[3];
        three[three.Length] = "Out of Range";
    }

    [CalledByContent]
    public void NullReference()
    {
        Logger.LogError("CRUSH: Action - NullReference");
        throw new NullReferenceException("Thrown on purpose");
    }

    [CalledByContent]
    public void StartNullReferenceRoutine()
    {
        Logger.LogError("CRUSH: Action - StartNullReferenceCoroutine");
        Run(NullReferenceRoutine());

        static IEnumerator<Wait> NullReferenceRoutine()
        {
            yield return Wait.Frame;
            throw new NullReferenceException("Thrown on purpose");
        }
    }

    [CalledByContent]
    public void ThrowException()
    {
        Logger.LogError("CRUSH: Action - ThrowException");
        throw new InvalidOperationException("Thrown on purpose");
    }

    // These would end the process without a report, so they are only logged.

    [CalledByContent]
    public void StackOverflow() => Logger.LogError("CRUSH: Action - StackOverflow");

    [CalledByContent]
    public void OutOfMemory() => Logger.LogError("CRUSH: Action - OutOfMemory");

    [CalledByContent]
    public void InfiniteLoop() => Logger.LogError("CRUSH: Action - InfiniteLoop");
}
