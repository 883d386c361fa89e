using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>The one question asked of a kept reference.</summary>
public static class Existence
{
    /// <summary>False for null and for destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this EngineObject? o) => o is { IsDestroyed: false };

    /// <summary>The object, or null if it is gone: <c>target.OrNull()?.Place</c>.</summary>
    public static T? OrNull<T>(this T? o)
        where T : EngineObject => o is { IsDestroyed: false } ? o : null;
}
