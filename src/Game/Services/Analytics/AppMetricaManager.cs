namespace Game;

/// <summary>An analytics service.</summary>
[Pending("the service itself")]
public sealed partial class AppMetricaManager : SingletonCrossSceneAutoCreate<AppMetricaManager>
{
    public void ProcessGraphicsSettings(string preset) { }
}
