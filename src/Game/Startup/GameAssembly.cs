using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Game;

internal static class GameAssembly
{
    /// <summary>Registers the game's types, so that content files can name them.</summary>
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "Nobody can forget to call it.")]
    internal static void Register() => Assets.Register(typeof(GameAssembly).Assembly);
}
