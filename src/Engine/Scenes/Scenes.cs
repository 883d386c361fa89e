namespace Engine;

/// <summary>Loads and unloads scenes. Requests are processed at the end of the frame, in order.</summary>
public static class Scenes
{
    private const float HeldProgress = 0.9f;

    private static readonly List<Request> Requests = [];
    private static readonly List<string> Names = [];

    private enum Act
    {
        Replace,
        Add,
        Remove,
    }

    private sealed record Request(Act Act, string Name, Loading Loading);

    /// <summary>The scene that new objects without a parent are added to.</summary>
    public static string Active => SceneRoots.Active;

    public static IReadOnlyList<string> Loaded => Names;

    /// <summary>The active root objects of all scenes.</summary>
    public static IReadOnlyList<SceneObject> Roots => SceneRoots.All.FindAll(o => o.IsActiveInTree);

    /// <summary>
    /// Loads a scene, replacing the loaded ones unless additive. A held load waits for <see cref="Loading.Release"/>
    /// and blocks all later requests.
    /// </summary>
    public static Loading Load(string name, bool additive = false, bool hold = false)
    {
        Loading loading = new(hold);
        Requests.Add(new Request(additive ? Act.Add : Act.Replace, name, loading));
        return loading;
    }

    /// <summary>Does nothing if the scene is not loaded.</summary>
    public static Loading Unload(string name)
    {
        Loading loading = new();
        Requests.Add(new Request(Act.Remove, name, loading));
        return loading;
    }

    public static bool IsLoaded(string name) => Names.Contains(name);

    /// <summary>Deactivates all objects that the next scene will replace.</summary>
    public static void Deactivate()
    {
        foreach (SceneObject root in SceneRoots.All.FindAll(o => o.SceneName != SceneRoots.Kept))
            root.IsActive = false;
    }

    /// <summary>The first component of a type on an active object.</summary>
    public static T? Find<T>()
        where T : class
    {
        // Caches that there is none, because some callers ask in each frame.
        if (Missing<T>.Since == SceneObject.TreeVersion)
            return null;
        for (int i = 0; i < SceneRoots.All.Count; i++)
        {
            if (SceneRoots.All[i].GetBelow<T>() is { } found)
                return found;
        }
        Missing<T>.Since = SceneObject.TreeVersion;
        return null;
    }

    private static class Missing<T>
    {
        public static uint? Since;
    }

    /// <summary>All components of a type on active objects, in a list that is cleared first.</summary>
    public static void FindAll<T>(List<T> into)
        where T : class
    {
        into.Clear();
        for (int i = 0; i < SceneRoots.All.Count; i++)
            SceneRoots.All[i].CollectBelow(into, inactive: false);
    }

    internal static void Reset()
    {
        Requests.Clear();
        Names.Clear();
    }

    internal static void Advance()
    {
        // Requests made while a scene wakes are processed in the next frame.
        for (int left = Requests.Count; left > 0; left--)
        {
            Request next = Requests[0];
            if (next.Loading.IsHeld)
            {
                next.Loading.Progress = HeldProgress;
                return;
            }
            Requests.RemoveAt(0);
            if (next.Act == Act.Remove)
                Drop(next.Name);
            else
                Enter(next.Name, next.Act == Act.Add);
            Hooks.Clean();
            UiLayout.Clean();
            next.Loading.Finish();
        }
    }

    private static void Enter(string name, bool additive)
    {
        List<SceneObject> roots;
        try
        {
            if (ContentLoader.Index.Find(name, f => f.IsScene, "scene", out string? problem) is not { } file)
            {
                Log.Error(problem);
                return;
            }
            roots = TreeReader.Scene(file);
            ContentLoader.Fill();
        }
        catch (ContentException e)
        {
            Log.Error(e.Message);
            return;
        }
        if (!additive)
        {
            while (Names.Count > 0)
                Drop(Names[^1]);
            Drop("");
            SceneRoots.Active = name;
            Clock.MarkLoad();
        }
        Names.Add(name);
        SceneObject.EnterScene(roots, name);
    }

    private static void Drop(string name)
    {
        Names.Remove(name);
        foreach (SceneObject root in SceneRoots.All.FindAll(o => o.SceneName == name))
            root.DestroyNow();
        if (SceneRoots.Active == name && Names.Count > 0)
            SceneRoots.Active = Names[0];
    }
}
