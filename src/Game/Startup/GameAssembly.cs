using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Game;

internal static class GameAssembly
{
    /// <summary>Content may name the game's types as soon as any of them is used.</summary>
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "Nobody can forget to call it.")]
    internal static void Register() => Assets.Register(typeof(GameAssembly).Assembly);
}
