namespace Game;

/// <summary>Records indexed by id. Built once, from the array passed in the first call.</summary>
public sealed class ItemCache<T>
    where T : ItemWithIdAbstract
{
    private Dictionary<int, T>? cache;

    public bool ShouldInitCache => cache == null;

    public void AddToCache(T[] items)
    {
        cache ??= [];
        foreach (T item in items)
            cache[item.GetIntId()] = item;
    }

    public void InitCache(T[] items) => AddToCache(items);

    public T? GetObject(T[] items, int id)
    {
        if (ShouldInitCache)
            InitCache(items);
        return cache!.GetValueOrDefault(id);
    }

    /// <summary>For caches that were filled from several arrays.</summary>
    public T? GetManualBuiltCacheObject(int id) => cache?.GetValueOrDefault(id);

    public bool Contains(int id) => cache != null && cache.ContainsKey(id);
}
