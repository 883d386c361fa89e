using System.Reflection;
using System.Runtime.Loader;

namespace Game.Tests.KNet;

/// <summary>
/// Loads the game's assemblies a second time in this process, with separate static state, so that a host and a client
/// can connect. Only .NET's own types can be passed between the two.
/// </summary>
internal sealed class SecondGame : AssemblyLoadContext
{
    private static readonly string[] Doubled =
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
        Doubled.Contains(name.Name) && _resolver.ResolveAssemblyToPath(name) is { } path
            ? LoadFromAssemblyPath(path)
            : null;

    /// <summary>A static method of a test type, as loaded in the second game.</summary>
    public T Get<T>(Type type, string method)
        where T : Delegate =>
        LoadFromAssemblyName(type.Assembly.GetName())
            .GetType(type.FullName!)!
            .GetMethod(method, BindingFlags.Static | BindingFlags.Public)!
            .CreateDelegate<T>();
}
