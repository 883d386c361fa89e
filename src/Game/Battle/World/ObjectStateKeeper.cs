namespace Game;

/// <summary>
/// Disables components of an object hierarchy and later restores their state. The objects themselves stay active.
/// </summary>
public class ObjectStateKeeper
{
    /// <summary>Reused by searches, so that they don't allocate.</summary>
    protected static readonly List<Component> Found = [];

    protected readonly Dictionary<Component, bool> _initialStates = [];
    private readonly List<SceneObject> _rootsToIgnore = [];

    /// <summary>Excludes the hierarchy below this root from later calls.</summary>
    public void IsolateFromModification(SceneObject root) => _rootsToIgnore.Add(root);

    /// <summary>Stores every <typeparamref name="T"/> on the object and its descendants.</summary>
    public void AddInstances<T>(SceneObject root)
        where T : Component
    {
        List<T> found = [];
        root.GetAll(found, Search.Below);
        foreach (T component in found)
            _initialStates[component] = component.IsEnabled;
        RemoveIgnored();
    }

    protected void RemoveIgnored()
    {
        foreach (SceneObject ignored in _rootsToIgnore)
        {
            if (!ignored.Exists())
                continue;
            ignored.GetAll(Found, Search.Below, true);
            foreach (Component component in Found)
                _initialStates.Remove(component);
        }
        Found.Clear();
    }

    public void HideElements()
    {
        foreach (Component component in _initialStates.Keys)
            if (component.Exists())
                Hide(component);
    }

    public void RestoreInitialState()
    {
        foreach ((Component component, bool isEnabled) in _initialStates)
            if (component.Exists())
                Restore(component, isEnabled);
    }

    protected virtual void Hide(Component component) => component.IsEnabled = false;

    protected virtual void Restore(Component component, bool isEnabled) => component.IsEnabled = isEnabled;
}
