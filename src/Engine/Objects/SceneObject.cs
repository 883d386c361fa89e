using System.Numerics;

namespace Engine;

/// <summary>
/// A named node of a scene's tree, with a pose and components. Prefabs and trees under construction belong to no
/// scene and are never active.
/// </summary>
public sealed partial class SceneObject : EngineObject
{
    private static readonly List<Component> NoComponents = [];
    private static readonly List<SceneObject> NoChildren = [];

    private List<Component> _components = NoComponents;
    private List<SceneObject> _children = NoChildren;
    private int _readers;
    private bool _isActive = true;
    private bool _isInScene;
    private bool _isDying;

    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        if (parent != null)
            Attach(parent);
        else
            EnterScene(SceneRoots.Active);
    }

    private SceneObject() => Name = "";

    public string Name { get; set; }
    public int Layer
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Physics.LayerChanged(this);
        }
    }

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => _children;

    /// <summary>Its own flag; an object is active in the tree if all its ancestors are active too.</summary>
    public bool IsActive
    {
        get => _isActive;
        set
        {
            if (_isActive == value || IsDestroyed)
                return;
            _isActive = value;
            PoseSource?.TreeChanged();
            RefreshActivity();
        }
    }

    public bool IsActiveInTree { get; private set; }

    /// <summary>Index among its siblings; in the UI, later ones are drawn on top.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            List<SceneObject> siblings = Siblings;
            if (!siblings.Remove(this))
                return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            TreeVersion++;
            PoseSource?.TreeChanged();
        }
    }

    internal IReadOnlyList<Component> Components => _components;

    /// <summary>To be destroyed at the end of this frame; layout and rendering ignore it.</summary>
    internal bool IsLeaving
    {
        get;
        set
        {
            field = value;
            PoseSource?.TreeChanged();
        }
    }

    /// <summary>The scene of a root object.</summary>
    internal string? SceneName { get; set; }

    internal bool IsInScene => _isInScene;

    /// <summary>
    /// Incremented when the structure or activity of any tree changes; layout and rendering cache by it.
    /// </summary>
    internal static uint TreeVersion { get; private set; }

    /// <summary>Incremented when any object changes its parent.</summary>
    internal static uint ParentVersion { get; private set; }

    private List<SceneObject> Siblings => Parent?._children ?? SceneRoots.All;

    /// <summary>Creates a root outside every scene, for prefabs and trees under construction.</summary>
    internal static SceneObject Detached(string name) => new() { Name = name };

    /// <summary>
    /// Moves a detached root into a scene: calls <c>OnWake</c> on everything active, parents first, then
    /// <c>OnEnabled</c>.
    /// </summary>
    internal void EnterScene(string scene)
    {
        SceneName = scene;
        SceneRoots.All.Add(this);
        SetInScene(true);
        RefreshActivity();
    }

    /// <summary>Adds all roots of a scene at once, so that they can find each other in <c>OnWake</c>.</summary>
    internal static void EnterScene(IReadOnlyList<SceneObject> roots, string scene)
    {
        foreach (SceneObject root in roots)
        {
            root.SceneName = scene;
            SceneRoots.All.Add(root);
            root.SetInScene(true);
        }
        TreeVersion++;
        foreach (SceneObject root in roots)
            root.SwitchOn();
        List<Component> batch = ComponentBatch.Take();
        foreach (SceneObject root in roots)
            root.Gather(batch, activeOnly: true);
        WakeAndEnable(batch);
    }

    public void SetParent(SceneObject? parent, bool keepWorld)
    {
        if (Parent == parent && (parent != null || _isInScene))
            return;
        for (SceneObject? above = parent; above != null; above = above.Parent)
        {
            if (above != this)
                continue;
            Log.Error($"'{Name}' can't be moved below itself", this);
            return;
        }
        (Vector3 position, Quaternion rotation, Vector3 scale) = keepWorld
            ? (Position, Rotation, WorldScale)
            : default;
        bool wasRoot = Parent == null;
        if (!wasRoot)
            Parent!._children.Remove(this);
        else if (_isInScene)
            SceneRoots.All.Remove(this);
        Parent = null;
        TreeVersion++;
        ParentVersion++;
        if (parent != null)
        {
            SceneName = null;
            Parent = parent;
            Own(ref parent._children).Add(this);
            SetInScene(parent._isInScene);
        }
        else
        {
            SceneName = SceneRoots.Active;
            SceneRoots.All.Add(this);
            SetInScene(true);
        }
        PoseChanged();
        PoseSource?.TreeChanged();
        if (keepWorld)
        {
            LocalScale = parent == null ? scale : scale / parent.WorldScale;
            Position = position;
            Rotation = rotation;
        }
        RefreshActivity();
    }

    public T Add<T>()
        where T : Component, new()
    {
        T c = new();
        Add(c);
        return c;
    }

    /// <summary>
    /// Adds an existing component. On an active object its first hooks are called before this returns.
    /// </summary>
    internal void Add(Component c)
    {
        c.Object = this;
        if (_readers > 0)
            _components = [.. _components];
        Own(ref _components).Add(c);
        TreeVersion++;
        c.Joined();
        PoseSource?.TreeChanged();
        if (!IsActiveInTree)
            return;
        c.WakeOnce();
        if (c.IsEnabled && IsActiveInTree)
            c.EnterRun();
    }

    /// <summary>Destroys one component immediately.</summary>
    internal void Drop(Component c)
    {
        c.FinishDestruction();
        if (_isDying)
            return;
        if (_readers > 0)
            _components = [.. _components];
        _components.Remove(c);
        TreeVersion++;
        PoseSource?.TreeChanged();
    }

    /// <summary>Calls a hook of all running components on this object.</summary>
    internal void CallHook(Hook hook, object? with = null, int number = 0)
    {
        List<Component> components = _components;
        _readers++;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i].IsRunning)
                components[i].Call(hook, with, number);
        }
        _readers--;
    }

    /// <summary>
    /// Destroys the object and its descendants at the end of the frame, or after a delay in seconds of game time.
    /// </summary>
    public void Destroy(float after = 0) => DestructionQueue.Add(this, after);

    public void DestroyNow()
    {
        if (IsDestroyed || _isDying)
            return;
        _isDying = true;
        if (IsActiveInTree)
            Deactivate();
        List<Component> batch = ComponentBatch.Take();
        Gather(batch, activeOnly: false);
        foreach (Component c in batch)
        {
            if (c.GoesFirst)
                c.FinishDestruction();
        }
        foreach (Component c in batch)
            c.FinishDestruction();
        ComponentBatch.Return(batch);
        if (Parent != null)
            Parent._children.Remove(this);
        else
            SceneRoots.All.Remove(this);
        MarkDestroyed();
        TreeVersion++;
        Parent?.PoseSource?.TreeChanged();
    }

    /// <summary>Keeps the object and its descendants when its scene is unloaded.</summary>
    public void KeepAcrossScenes()
    {
        if (Parent != null)
            SetParent(null, true);
        SceneName = SceneRoots.Kept;
    }

    public override string ToString() => Name;

    private void Attach(SceneObject parent)
    {
        Parent = parent;
        Own(ref parent._children).Add(this);
        TreeVersion++;
        SetInScene(parent._isInScene);
        RefreshActivity();
    }

    private void SetInScene(bool inScene)
    {
        if (_isInScene == inScene)
            return;
        _isInScene = inScene;
        PoseSource?.TreeChanged();
        foreach (SceneObject child in _children)
            child.SetInScene(inScene);
    }

    private void RefreshActivity()
    {
        bool active = _isInScene && _isActive && !_isDying && (Parent == null || Parent.IsActiveInTree);
        if (active == IsActiveInTree)
            return;
        TreeVersion++;
        if (active)
            Activate();
        else
            Deactivate();
    }

    private void Activate()
    {
        SwitchOn();
        List<Component> batch = ComponentBatch.Take();
        Gather(batch, activeOnly: true);
        WakeAndEnable(batch);
    }

    private static void WakeAndEnable(List<Component> batch)
    {
        foreach (Component c in batch)
        {
            if (c.Object.IsActiveInTree)
                c.WakeOnce();
        }
        foreach (Component c in batch)
        {
            if (c.IsEnabled && c.IsWoken && c.Object.IsActiveInTree)
                c.EnterRun();
        }
        ComponentBatch.Return(batch);
    }

    private void Deactivate()
    {
        List<Component> batch = ComponentBatch.Take();
        Gather(batch, activeOnly: true);
        SwitchOff();
        foreach (Component c in batch)
        {
            // A hook may have reactivated the object.
            if (c.Object.IsActiveInTree)
                continue;
            if (c.TaskCount > 0)
                c.StopTasks();
            c.LeaveRun();
        }
        ComponentBatch.Return(batch);
    }

    private void SwitchOn()
    {
        if (!_isActive || _isDying)
            return;
        IsActiveInTree = true;
        foreach (SceneObject child in _children)
            child.SwitchOn();
    }

    private void SwitchOff()
    {
        if (!IsActiveInTree)
            return;
        IsActiveInTree = false;
        foreach (SceneObject child in _children)
            child.SwitchOff();
    }

    private void Gather(List<Component> into, bool activeOnly)
    {
        if (activeOnly && !IsActiveInTree)
            return;
        into.AddRange(_components);
        foreach (SceneObject child in _children)
            child.Gather(into, activeOnly);
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (SceneObject child in _children)
            child.MarkDestroyed();
    }

    private static List<T> Own<T>(ref List<T> list)
        where T : class
    {
        if (ReferenceEquals(list, NoComponents) || ReferenceEquals(list, NoChildren))
            list = new List<T>(2);
        return list;
    }

    /// <summary>Reused lists for passes over a tree. A hook can start another pass, so there are several.</summary>
    private static class ComponentBatch
    {
        private static readonly Stack<List<Component>> Free = [];

        public static List<Component> Take() =>
            Free.TryPop(out List<Component>? list) ? list : new List<Component>(64);

        public static void Return(List<Component> list)
        {
            list.Clear();
            Free.Push(list);
        }
    }
}
