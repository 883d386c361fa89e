namespace Game;

/// <summary>
/// Addresses and keys of external services. A service without address or key is disabled: nothing is collected, logged
/// or sent.
/// </summary>
public sealed class ServicesConfig : ConfigSingleton<ServicesConfig>
{
    public sealed class Endpoint
    {
        /// <summary>An https URL, or a local server for tests.</summary>
        public string address = "";
        public string key = "";

        public bool IsSet => address.Length > 0 && key.Length > 0;

        public override string ToString() => address;
    }

    public Endpoint devToDev = new();
    public Endpoint appMetrica = new();
    public Endpoint amplitude = new();
    public Endpoint facebook = new();

    /// <summary>Web site for player support; needs no key.</summary>
    public string support = "";

    /// <summary>The publisher's services. The key is the application's secret.</summary>
    public Endpoint publisher = new();
    public string publisherAppId = "";
    public string publisherPushSender = "";
    public string publisherTrackerKey = "";
    public string publisherAttributionKey = "";
    public string publisherGamesClient = "";

    /// <summary>
    /// Development option: on a desktop, starts the publisher's services without a key, as fakes that send nothing.
    /// </summary>
    public bool publisherFakes;

    /// <summary>Keys for rewarded videos, for release and for test builds.</summary>
    public string adsKey = "";
    public string adsTestKey = "";

    /// <summary>Base64 public key that Android's store uses to license the game's expansion file.</summary>
    public string storeLicenseKey = "";

    /// <summary>URL of the NATS server for chat, such as nats://chat.example:4222; empty to disable chat.</summary>
    public string chat = "";

    // User names and passwords for the chat server, for squads and for clans.
    public string groupChatSubscribeKey = "";
    public string groupChatPublishKey = "";
    public string clanChatSubscribeKey = "";
    public string clanChatPublishKey = "";

    /// <summary>URL of a JSON document that switches features at run time; empty for none.</summary>
    public string remoteSettings = "";

    /// <summary>No data is sent before the player has agreed to the terms.</summary>
    public static bool HasConsent => Prefs.Has(PrelaunchScene.ConsentKey);
}
