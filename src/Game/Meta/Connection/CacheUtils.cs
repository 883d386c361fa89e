namespace Game;

/// <summary>
/// Arrays that index records by catalogue id. They grow if the server sends ids that this catalogue does not contain.
/// </summary>
public static class CacheUtils
{
    public const int NoId = -1;

    /// <summary>Upper limit for ids from the server, which fit in 16 bits.</summary>
    private const int MaxId = ushort.MaxValue;

    public static T?[] BuildCache<T, TEnum>(List<T> items)
        where T : class
        where TEnum : AbstractEnum
    {
        T?[] cache = new T?[AbstractEnum.GetInstance<TEnum>()?.countValue ?? 0];
        UpdateCache(ref cache, items);
        return cache;
    }

    public static void UpdateCache<T>(ref T?[] cache, List<T> items)
        where T : class
    {
        Array.Clear(cache);
        foreach (T item in items)
            AddToCache(ref cache, item);
    }

    public static void AddToCache<T>(ref T?[] cache, T item)
        where T : class
    {
        int id = GetCacheId(item);
        if (id is < 0 or > MaxId)
            return;
        if (id >= cache.Length)
            Array.Resize(ref cache, id + 1);
        cache[id] = item;
    }

    public static int GetCacheId<T>(T item)
        where T : class
    {
        if (item is Account.IItem known)
            return known.ItemId;
        Logger.LogError($"CacheUtils error: no GetCacheId func implemented for type {typeof(T).FullName}");
        return NoId;
    }
}
