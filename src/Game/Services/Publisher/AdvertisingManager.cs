namespace Game;

/// <summary>Older rewarded videos.</summary>
[Pending("the service itself")]
public sealed partial class AdvertisingManager : SingletonCrossSceneAutoCreate<AdvertisingManager>;
