namespace Game;

/// <summary>Tells where installations come from.</summary>
[Pending("the service itself")]
public sealed partial class AppsFlyerManager : SingletonCrossSceneAutoCreate<AppsFlyerManager>;
