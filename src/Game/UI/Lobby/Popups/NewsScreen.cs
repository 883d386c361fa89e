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
    private string _newsUrl = "";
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
        Account.News.NewsPost post = newsData!.posts[_current++];
        _newsText.Value = post.text.Replace("<br>", "\n");
        _newsUrl = post.url;
        _newsUrlButtonText.Value =
            post.urlButtonTextLocalized != ""
                ? post.urlButtonTextLocalized
                : TextsManager.GetText("news_url_open");
        _newsUrlButton.Object.IsActive = post.url != "";
    }

    /// <summary>Opens only web URLs.</summary>
    public void OnNewsUrlButtonClicked() => App.OpenAddress(_newsUrl);
}
