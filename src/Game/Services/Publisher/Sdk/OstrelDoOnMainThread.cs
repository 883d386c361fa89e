namespace Ostrel;

/// <summary>
/// Queues callbacks from background threads and runs them in order on the main thread, one frame later.
/// </summary>
public sealed class OstrelDoOnMainThread : SingletonCrossSceneAutoCreate<OstrelDoOnMainThread>
{
    public static void Execute(Action action) => App.Post(action);

    public static void Execute(IEnumerator<Wait> task) => App.Post(() => Instance.OrNull()?.Run(task));
}
