namespace Game;

/// <summary>Tells when the servers are being worked on.</summary>
[Pending("the service itself")]
public sealed partial class MaintenanceManager : SingletonCrossSceneAutoCreate<MaintenanceManager>;
