/*
 * Finds news images by number or by text id, each through its own cache.
 */
namespace Game;

public sealed class NewsConfig : ConfigSingleton<NewsConfig>
{
    public sealed class NewsImage : ItemWithId<NewsImageIdEnum, NewsImageId>
    {
        public Sprite? image;
    }

    public NewsImage[] newsImages = [];

    private readonly ItemCache<NewsImage> _newsImageCache = new();
    private readonly NameBasedCache<NewsImage> _nameBasedCache = new();

    public NewsImage? GetImage(NewsImageId id) => _newsImageCache.GetObject(newsImages, id.value);

    public NewsImage? GetImageByStringId(string? id)
    {
        NewsImage? image = _nameBasedCache.GetByStringId(newsImages, id, out bool isEmpty);
        // A miss is logged unless the cache reports the id as empty; the caller gets null either
        // way.
        if (image == null && !isEmpty)
            Logger.LogError("No news image found by string value: " + id);
        return image;
    }
}
