namespace Game;

/// <summary>The timed event and its sales.</summary>
public sealed partial class EventConfig : ConfigSingleton<EventConfig>
{
    public sealed partial class Sale
    {
        /// <summary>The name that the server uses.</summary>
        public string id = "";
        public KitId[] kits = [];

        /// <summary>Hidden while the sale runs.</summary>
        public KitId[] kitsToDisable = [];

        [NonSerialized]
        public bool isActive;
    }

    public Sale[] sales = [];

    /// <summary>The server has said when the event is.</summary>
    [Pending("what the server said")]
    public bool IsDataInited => false;

    [Pending("what the server said")]
    public DateTimeOffset ShopExpirationDate => default;

    [Pending("true until the server has said when the event ends")]
    public bool IsEventEnded => false;
}
