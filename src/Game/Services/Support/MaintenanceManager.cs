namespace Game;

/// <summary>Reports server maintenance.</summary>
public sealed class MaintenanceManager : SingletonCrossSceneAutoCreate<MaintenanceManager>
{
    private const string Key = "maintenance";
    private const float SecondsBetweenLooks = 300;

    public event Action? OnChanged;

    public bool HasMaintenance { get; private set; }

    protected override void OnWake()
    {
        if (!RemoteSettings.IsSet)
            return;
        RemoteSettings.Updated += Look;
        Run(KeepLooking());
    }

    protected override void OnDestroyed() => RemoteSettings.Updated -= Look;

    private void Look()
    {
        if (!RemoteSettings.HasKey(Key) || HasMaintenance == RemoteSettings.GetBool(Key))
            return;
        HasMaintenance = !HasMaintenance;
        OnChanged?.Invoke();
    }

    private static IEnumerator<Wait> KeepLooking()
    {
        while (true)
        {
            RemoteSettings.ForceUpdate();
            yield return Wait.Seconds(SecondsBetweenLooks);
        }
    }
}
