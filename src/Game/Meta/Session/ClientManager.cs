namespace Game;

/// <summary>The match that this device takes part in.</summary>
[Pending("the service itself")]
public sealed partial class ClientManager : SingletonCrossSceneAutoCreate<ClientManager>
{
    public bool DisconnectedWithOldGameVersion => false;

    public void ClearMaterialCache() { }

    public void ClearLoadedBattleSkinAssets() { }
}
