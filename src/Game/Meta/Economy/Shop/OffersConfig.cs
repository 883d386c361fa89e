namespace Game;

/// <summary>Which offers may pop up.</summary>
public sealed partial class OffersConfig : ConfigSingleton<OffersConfig>
{
    public sealed partial class Offer
    {
        public bool enabled;
        public bool showFullscreen;
    }

    public Offer[] offers = [];
}
