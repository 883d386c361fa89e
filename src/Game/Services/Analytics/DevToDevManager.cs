namespace Game;

/// <summary>An analytics service.</summary>
[Pending("the service itself")]
public sealed partial class DevToDevManager : SingletonCrossSceneAutoCreate<DevToDevManager>
{
    /// <summary>Tells how far the start has come.</summary>
    public static void DebugBlackScreen2(string milestone) { }
}
