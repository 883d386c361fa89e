namespace Game;

/// <summary>
/// Disables components of an object hierarchy and later restores their state. The objects themselves stay active.
/// </summary>
public class ObjectStateKeeper
{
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
        foreach (SceneObject ignored in _rootsToIgnore)
        {
            found.Clear();
            if (!ignored.Exists())
                continue;
            ignored.GetAll(found, Search.Below);
            foreach (T component in found)
                _initialStates.Remove(component);
        }
    }

    public virtual void HideElements()
    {
        foreach (Component component in _initialStates.Keys)
            if (component.Exists())
                component.IsEnabled = false;
    }

    public virtual void RestoreInitialState()
    {
        foreach (var (component, isEnabled) in _initialStates)
            if (component.Exists())
                component.IsEnabled = isEnabled;
    }
}
