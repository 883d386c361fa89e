using System.Reflection;

namespace Engine;

/// <summary>Everything shipped as data, by name: assets, and prefabs as objects or components.</summary>
public static class Assets
{
    /// <summary>Makes the components, assets and data types of an assembly known by name to content files.</summary>
    [Pending("collects the types that files may name")]
    public static void Register(Assembly assembly) { }

    [Pending("reads the asset, or hands out the one already read")]
    public static T Get<T>(string name)
        where T : class => default!;

    [Pending("tells whether content has such an asset")]
    public static bool Has<T>(string name)
        where T : class => false;

    [Pending("reads the asset by the next frame")]
    public static Loading Load(string name) => new();

    [Pending("opens a folder of assets")]
    public static Bundle OpenBundle(string name) => new(name);
}
