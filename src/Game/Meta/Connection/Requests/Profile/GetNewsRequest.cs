namespace Game.Meta;

public sealed class GetNewsRequest() : AbstractRequest<GetNewsRequest.Response>(RequestType.GetNews)
{
    public sealed class NewsPost : IWired
    {
        public string id = "";
        public string clientId = "";

        /// <summary>Button text and URL, separated by "|", or only the URL.</summary>
        public string buttonTextAndUrl = "";
        public string text = "";
        public string menu = "";
        public string imageId = "";

        public void List(Wire w)
        {
            w.Str(ref id);
            w.Str(ref clientId);
            w.Str(ref buttonTextAndUrl);
            w.Str(ref text);
            w.Str(ref menu);
            w.Str(ref imageId);
        }
    }

    public sealed class News : IWired
    {
        public NewsPost[] posts = [];

        public void List(Wire w) => w.Records(ref posts);
    }

    public sealed class Response : AbstractResponse
    {
        public News news = new();

        public override void List(Wire w) => w.Record(ref news);
    }

    public string language = MathUtils.EnumToUnderscoreCase(TextsManager.CurrentLanguage);

    public override void List(Wire w) => w.Str(ref language);
}
