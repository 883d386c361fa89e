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

    [Pending("true until the server has said when the event ends")]
    public bool IsEventEnded => false;
}
