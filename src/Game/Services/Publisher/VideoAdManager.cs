namespace Game;

/// <summary>Rewarded videos.</summary>
[Pending("the service itself")]
public sealed partial class VideoAdManager : SingletonCrossSceneAutoCreate<VideoAdManager>;
