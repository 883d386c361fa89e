namespace Game;

/// <summary>Notifications planned on this device.</summary>
[Pending("the service itself")]
public sealed partial class LocalPushNotificationsManager
    : SingletonCrossSceneAutoCreate<LocalPushNotificationsManager>;
