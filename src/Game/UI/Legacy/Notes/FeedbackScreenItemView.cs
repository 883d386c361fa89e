namespace Game.UI;

/// <summary>A link to a community or support channel.</summary>
public sealed class FeedbackScreenItemView : LegacyRow<FeedbackScreenItemView.ItemData>
{
    public enum Type
    {
        Helpshift,
        Discord,
        Facebook,
        Instagram,
        FAQs,
        Kln,
        Twitter,
    }

    public sealed class ItemData
    {
        public Type type;
        public string name = "";
        public string description = "";
        public Sprite? icon;
        public string url = "";
        public TextsManager.Language[] visibleWithLanguages = [];
        public string[] visibleToCountries = [];
    }

    [Authored]
    private Button _button = null!;

    [Authored]
    private Image _iconImage = null!;

    [Authored]
    private Text _name = null!;

    [Authored]
    private Text _description = null!;

    protected override void Fill(ItemData data)
    {
        _name.Value = TextsManager.GetText(data.name);
        _description.Value = TextsManager.GetText(data.description);
        UiElements.Show(_iconImage, data.icon);
    }

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(OnClick);
    }

    public override void OnClick()
    {
        if (Data is not ItemData data)
            return;
        if (data.type == Type.Helpshift)
            HelpshiftManager.Instance.ShowConversations();
        else if (data.type == Type.FAQs)
            HelpshiftManager.Instance.ShowFAQs();
        else
            App.OpenAddress(data.url);
        AnalyticsManager.Instance.FeedbackClick($"{data.type}");
    }
}
