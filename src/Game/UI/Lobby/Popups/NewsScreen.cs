namespace Game.UI2;

/// <summary>Shows the news posts one by one.</summary>
public sealed class NewsScreen : Component
{
    [Authored]
    private Text _newsText = null!;

    [Authored]
    private Button _newsUrlButton = null!;

    [Authored]
    private Text _newsUrlButtonText = null!;

    private Account.News? newsData;
    private Account.News.NewsPost? _shown;
    private int _current;

    public bool HasUnreadPosts => newsData != null && _current < newsData.posts.Count;

    protected override void OnWake() => _newsUrlButton.Clicked.Add(OnNewsUrlButtonClicked);

    public void UpdateNews(Action<bool> answered)
    {
        _current = 0;
        _newsText.Value = "";
        _newsUrlButton.Object.IsActive = false;
        Account.Instance.GetNews(
            news =>
            {
                newsData = news;
                answered(true);
            },
            () =>
            {
                Logger.LogWarning("Error requesting news!");
                answered(false);
            }
        );
    }

    public void ShowNext()
    {
        if (!HasUnreadPosts)
            return;
        Account.News.NewsPost post = _shown = newsData!.posts[_current++];
        _newsText.Value = post.text.Replace("<br>", "\n");
        _newsUrlButtonText.Value =
            post.urlButtonTextLocalized != ""
                ? post.urlButtonTextLocalized
                : TextsManager.GetText("news_url_open");
        _newsUrlButton.Object.IsActive = post.url != "" || post.menuToOpen != null;
    }

    /// <summary>Opens only web URLs, and screens of the game.</summary>
    public void OnNewsUrlButtonClicked()
    {
        if (_shown is { url: not "" })
            App.OpenAddress(_shown.url);
        else if (_shown?.menuToOpen is { } screen)
            GameUI.OpenScreen(screen);
    }
}
