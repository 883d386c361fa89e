namespace Game;

/// <summary>Banners shown in the older lobby.</summary>
public sealed class TeasersConfig : ConfigSingleton<TeasersConfig>
{
    public enum ScreenToGo
    {
        None,
        Friends,
        Feedback,
        Clans,
    }

    public sealed class TeaserData
    {
        public float weight = 1;
        public int levelFrom;
        public int levelTo;
        public bool hasClanRestriction;
        public bool inClan;
        public string caption = "";
        public string bottomCaption = "";
        public string popup = "";
        public Sprite? image;
        public string recommendationDescription = "";

        [Authored]
        public ScreenToGo _screenToGo;
        public bool hasLanguageRestriction;
        public TextsManager.Language[] languageRestrictions = [];
    }

    /// <summary>In seconds; −1 to show only the first banner.</summary>
    public int teaserShowTime = 10;
    public TeaserData[] data = [];
}
