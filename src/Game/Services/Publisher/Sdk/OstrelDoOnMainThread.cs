namespace Ostrel;

/// <summary>Brings what services call on threads of their own to the main thread, in order, a frame later.</summary>
public sealed class OstrelDoOnMainThread : SingletonCrossSceneAutoCreate<OstrelDoOnMainThread>
{
    public static void Execute(Action action) => App.Post(action);

    public static void Execute(IEnumerator<Wait> task) => App.Post(() => Instance.OrNull()?.Run(task));
}
