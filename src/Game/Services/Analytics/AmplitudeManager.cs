namespace Game;

/// <summary>An analytics service.</summary>
[Pending("the service itself")]
public sealed partial class AmplitudeManager : SingletonCrossSceneAutoCreate<AmplitudeManager>;
