namespace Engine;

/// <summary>
/// The way into a phone's Java side, which the program for that phone brings. Texts, numbers and truth values cross
/// it as they are, a <see cref="JavaProxy"/> as an object of its interface, all else as a <see cref="JavaObject"/>.
/// </summary>
public interface IAndroidRuntime
{
    /// <summary>The activity that shows the game.</summary>
    JavaObject Activity { get; }

    /// <summary>None for a build that has all its files in its package.</summary>
    IExpansionDownloader? Expansion { get; }

    bool HasPermission(string permission);

    /// <summary>Lets the system ask the player. Returns before he has answered.</summary>
    void RequestPermission(string permission);

    /// <summary>None when the application has no such class.</summary>
    JavaObject? FindClass(string name);

    JavaObject New(string className, object?[] arguments);
}
