using System.Reflection;

namespace Engine;

/// <summary>Loads content by name: assets, and prefabs as their root object or a component on it.</summary>
public static class Assets
{
    private static readonly Dictionary<string, Bundle> Bundles = [];

    static Assets() => App.Resetting += Bundles.Clear;

    /// <summary>
    /// Registers the components, assets and data types of an assembly, so that content files can name them.
    /// </summary>
    public static void Register(Assembly assembly) => TypeNames.Register(assembly);

    /// <summary>
    /// Returns the shared instance. Throws a <see cref="ContentException"/> if there is no such file.
    /// </summary>
    public static T Get<T>(string name)
        where T : EngineObject => (T)ContentLoader.Get(typeof(T), name);

    public static bool Has<T>(string name)
        where T : EngineObject => ContentLoader.Has(typeof(T), name);

    /// <summary>Loads an asset or prefab by the next frame, so that it is cached for later use.</summary>
    public static Loading Load(string name)
    {
        Loading loading = new();
        App.Post(() =>
        {
            try
            {
                if (
                    ContentLoader.Find(typeof(Asset), name, out _) is { } asset
                    && ContentLoader.TypeOf(asset) is { } type
                )
                    ContentLoader.Get(type, asset);
                else
                    ContentLoader.Get(typeof(SceneObject), name);
            }
            catch (ContentException e)
            {
                Log.Error(e.Message);
            }
            finally
            {
                loading.Finish();
            }
        });
        return loading;
    }

    /// <summary>
    /// Unloads the meshes of all models that are not shown at the moment. They are loaded again when needed.
    /// </summary>
    public static void ReleaseUnused()
    {
        HashSet<Mesh?> shown = RenderWorld.Models.Select(model => model.Mesh).ToHashSet();
        foreach (Mesh mesh in ContentLoader.All.OfType<Mesh>())
            if (!shown.Contains(mesh))
                mesh.Release();
        App.Desktop?.TrimMemory();
    }

    /// <summary>
    /// Opens a content folder, or a single file of that name, and counts its users. A full path opens a folder
    /// elsewhere.
    /// </summary>
    public static Bundle OpenBundle(string name)
    {
        if (name.StartsWith(Files.Content + "/"))
            name = name[(Files.Content.Length + 1)..];
        if (!Bundles.TryGetValue(name, out Bundle? bundle) || !bundle.IsOpen)
            Bundles[name] = bundle = new Bundle(name);
        bundle.Uses++;
        return bundle;
    }
}
