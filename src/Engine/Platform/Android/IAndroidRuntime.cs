namespace Engine;

/// <summary>
/// Access to the Java runtime of an Android device, provided by the platform's host program. Strings, numbers and
/// booleans are converted, a <see cref="JavaProxy"/> is passed as an object that implements its interface, and all
/// else as a <see cref="JavaObject"/>.
/// </summary>
public interface IAndroidRuntime
{
    /// <summary>The activity that runs the game.</summary>
    JavaObject Activity { get; }

    /// <summary>Null for a build with all files in its package.</summary>
    IExpansionDownloader? Expansion { get; }

    bool HasPermission(string permission);

    /// <summary>Shows the system's permission dialog. Returns before the player has answered.</summary>
    void RequestPermission(string permission);

    /// <summary>Null if the application has no such class.</summary>
    JavaObject? FindClass(string name);

    JavaObject New(string className, object?[] arguments);
}
