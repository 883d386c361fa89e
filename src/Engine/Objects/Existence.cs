using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Tests whether a stored reference is still valid.</summary>
public static class Existence
{
    /// <summary>False for null and for destroyed objects.</summary>
    public static bool Exists([NotNullWhen(true)] this EngineObject? o) => o is { IsDestroyed: false };

    /// <summary>The object, or null if it was destroyed: <c>target.OrNull()?.Place</c>.</summary>
    public static T? OrNull<T>(this T? o)
        where T : EngineObject => o is { IsDestroyed: false } ? o : null;
}
