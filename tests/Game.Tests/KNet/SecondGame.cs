using System.Reflection;
using System.Runtime.Loader;

namespace Game.Tests.KNet;

/// <summary>
/// The game a second time in this process, with statics of its own, so that a host and a client can meet.
/// What crosses the border are types of the framework.
/// </summary>
internal sealed class SecondGame : AssemblyLoadContext
{
    private static readonly string[] s_doubled =
    [
        "Engine",
        "Game",
        "Game.Tests",
        "host",
        "LiteNetLib",
        "Jitter2",
    ];

    private readonly AssemblyDependencyResolver _resolver = new(typeof(SecondGame).Assembly.Location);

    protected override Assembly? Load(AssemblyName name) =>
        s_doubled.Contains(name.Name) && _resolver.ResolveAssemblyToPath(name) is { } path
            ? LoadFromAssemblyPath(path)
            : null;

    /// <summary>A static method of a test type, as it is over there.</summary>
    public T Get<T>(Type type, string method)
        where T : Delegate =>
        LoadFromAssemblyName(type.Assembly.GetName())
            .GetType(type.FullName!)!
            .GetMethod(method, BindingFlags.Static | BindingFlags.Public)!
            .CreateDelegate<T>();
}
