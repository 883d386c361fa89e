namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>Finds a descendant by its path: <c>"Arm/Hand"</c>.</summary>
    public SceneObject? Find(string path)
    {
        SceneObject at = this;
        foreach (Range part in path.AsSpan().Split('/'))
        {
            ReadOnlySpan<char> name = path.AsSpan()[part];
            SceneObject? next = null;
            foreach (SceneObject child in at._children)
            {
                if (!name.SequenceEqual(child.Name))
                    continue;
                next = child;
                break;
            }
            if (next == null)
                return null;
            at = next;
        }
        return at;
    }

    /// <summary>This object or its first descendant with a name.</summary>
    public SceneObject? FindHereOrBelow(string name) => Name == name ? this : FindBelow(name);

    /// <summary>The first descendant with a name, depth first.</summary>
    public SceneObject? FindBelow(string name)
    {
        foreach (SceneObject child in _children)
        {
            if ((child.Name == name ? child : child.FindBelow(name)) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>
    /// The first component of a type on this object, including disabled ones. <typeparamref name="T"/> may be an
    /// interface.
    /// </summary>
    public T? Get<T>()
        where T : class
    {
        foreach (Component c in _components)
        {
            if (c is T found && !c.IsDestroyed)
                return found;
        }
        return null;
    }

    /// <summary>
    /// The first component on this object or its descendants, depth first; <paramref name="inactive"/> includes
    /// inactive objects.
    /// </summary>
    public T? GetBelow<T>(bool inactive = false)
        where T : class
    {
        if (!inactive && !IsVisibleToSearch)
            return null;
        if (Get<T>() is { } found)
            return found;
        foreach (SceneObject child in _children)
        {
            if (child.GetBelow<T>(inactive) is { } below)
                return below;
        }
        return null;
    }

    /// <summary>The nearest component on this object or its ancestors.</summary>
    public T? GetAbove<T>(bool inactive = false)
        where T : class
    {
        for (SceneObject? at = this; at != null; at = at.Parent)
        {
            if ((inactive || at.IsVisibleToSearch) && at.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Fills a list, which is cleared first.</summary>
    public void GetAll<T>(List<T> into, Search where = Search.Here, bool inactive = false)
        where T : class
    {
        into.Clear();
        switch (where)
        {
            case Search.Here:
                Collect(into);
                break;
            case Search.Below:
                CollectBelow(into, inactive);
                break;
            case Search.Above:
                for (SceneObject? at = this; at != null; at = at.Parent)
                {
                    if (inactive || at.IsVisibleToSearch)
                        at.Collect(into);
                }
                break;
        }
    }

    // Objects of a prefab are never active in a tree, so there the object's own flag decides.
    private bool IsVisibleToSearch => _isInScene ? IsActiveInTree : _isActive;

    internal void CollectBelow<T>(List<T> into, bool inactive)
        where T : class
    {
        if (!inactive && !IsVisibleToSearch)
            return;
        Collect(into);
        foreach (SceneObject child in _children)
            child.CollectBelow(into, inactive);
    }

    private void Collect<T>(List<T> into)
        where T : class
    {
        foreach (Component c in _components)
        {
            if (c is T found && !c.IsDestroyed)
                into.Add(found);
        }
    }
}
