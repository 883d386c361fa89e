namespace Engine;

/// <summary>The Java runtime of an Android device. Not available on a desktop.</summary>
public static class Java
{
    public static IAndroidRuntime? Runtime { get; internal set; }

    public static bool IsThere => Runtime != null;

    public static JavaObject Activity => Required.Activity;

    /// <summary>Null without a runtime, or if the application has no such class.</summary>
    public static JavaObject? FindClass(string name) => Runtime?.FindClass(name);

    public static JavaObject Class(string name) =>
        Required.FindClass(name) ?? throw new TypeLoadException($"There is no Java class {name}");

    public static JavaObject New(string className, params object?[] arguments) =>
        Required.New(className, arguments);

    private static IAndroidRuntime Required =>
        Runtime ?? throw new PlatformNotSupportedException("There is no Android runtime");
}
