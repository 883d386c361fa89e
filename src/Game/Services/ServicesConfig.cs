namespace Game;

/// <summary>
/// Addresses and keys of the outside services. One without an address and a key is off: nothing is collected,
/// logged or sent.
/// </summary>
public sealed class ServicesConfig : ConfigSingleton<ServicesConfig>
{
    public sealed class Endpoint
    {
        /// <summary>https, or a machine of one's own for tests.</summary>
        public string address = "";
        public string key = "";

        public bool IsSet => address.Length > 0 && key.Length > 0;

        public override string ToString() => address;
    }

    public Endpoint devToDev = new();
    public Endpoint appMetrica = new();
    public Endpoint amplitude = new();
    public Endpoint facebook = new();

    /// <summary>The web site that helps players; it needs no key.</summary>
    public string support = "";

    /// <summary>The publisher's, whose key is the secret of the application.</summary>
    public Endpoint publisher = new();
    public string publisherAppId = "";
    public string publisherPushSender = "";
    public string publisherTrackerKey = "";
    public string publisherAttributionKey = "";
    public string publisherGamesClient = "";

    /// <summary>For developers: on a desktop the publisher's services start without a key, as fakes that send nothing.</summary>
    public bool publisherFakes;

    /// <summary>Rewarded videos of released builds, and of those for tests.</summary>
    public string adsKey = "";
    public string adsTestKey = "";

    /// <summary>The public key, as Base64, by which Android's store licenses the game's expansion file.</summary>
    public string storeLicenseKey = "";

    /// <summary>The NATS server that carries the chat, such as nats://chat.example:4222. Empty for no chat.</summary>
    public string chat = "";

    // User names and passwords at the chat server, for squads and for clans.
    public string groupChatSubscribeKey = "";
    public string groupChatPublishKey = "";
    public string clanChatSubscribeKey = "";
    public string clanChatPublishKey = "";

    /// <summary>A JSON document that switches features while the game runs. Empty for none.</summary>
    public string remoteSettings = "";

    /// <summary>Nothing leaves the machine before the player has agreed to the terms.</summary>
    public static bool HasConsent => Prefs.Has(PrelaunchScene.ConsentKey);
}
