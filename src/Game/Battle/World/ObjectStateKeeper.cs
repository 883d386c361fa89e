namespace Game;

/// <summary>Switches components of a tree off and later puts each back as it was; the objects live on.</summary>
public class ObjectStateKeeper
{
    protected readonly Dictionary<Component, bool> _initialStates = [];
    private readonly List<SceneObject> _rootsToIgnore = [];

    /// <summary>Leaves out what is below the root, for the calls to come.</summary>
    public void IsolateFromModification(SceneObject root) => _rootsToIgnore.Add(root);

    /// <summary>Remembers every <typeparamref name="T"/> on the object and below.</summary>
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

    public void HideElements()
    {
        foreach (Component component in _initialStates.Keys)
            if (component.Exists())
                component.IsEnabled = false;
    }

    public void RestoreInitialState()
    {
        foreach (var (component, isEnabled) in _initialStates)
            if (component.Exists())
                component.IsEnabled = isEnabled;
    }
}
