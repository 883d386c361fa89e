namespace Game;

/// <summary>An object pool of instances of one template, for lists in the UI.</summary>
public sealed class PoolContainer<T>
    where T : Component
{
    private readonly Queue<T> _pool = new();
    private readonly T _template;

    public PoolContainer(T template, int preInit = 0)
    {
        if (!template.Exists())
            throw new ArgumentException("[PoolManager] Template is null.");
        _template = template;
        // All are created before any is returned to the pool; otherwise each call would reuse the same instance.
        T[] made = new T[preInit];
        for (int i = 0; i < preInit; i++)
            made[i] = GetItem(null, false);
        foreach (T item in made)
            StoreItem(item, false);
    }

    public T GetItem(SceneObject? parent, bool worldPositionStays = false)
    {
        DropDestroyed();
        if (_pool.TryDequeue(out T? item))
        {
            item.Object.SetParent(parent, worldPositionStays);
        }
        else
        {
            item = _template.Clone(worldPositionStays ? null : parent);
            if (worldPositionStays)
                item.Object.SetParent(parent, true);
        }
        item.Object.IsActive = true;
        return item;
    }

    public void StoreItem(T item, bool worldPositionStays = false)
    {
        DropDestroyed();
        item.Object.IsActive = false;
        item.Object.SetParent(null, worldPositionStays);
        _pool.Enqueue(item);
    }

    /// <summary>Pooled instances belong to the scene that was active, and are destroyed with it.</summary>
    private void DropDestroyed()
    {
        while (_pool.TryPeek(out T? first) && !first.Exists())
            _pool.Dequeue();
    }

    public void StoreItem(SceneObject itemToStore, bool worldPositionStays = false) =>
        StoreItem(
            itemToStore.Get<T>() ?? throw new ArgumentException("[PoolManager] Invalid type."),
            worldPositionStays
        );
}
