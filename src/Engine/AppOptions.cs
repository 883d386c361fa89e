namespace Engine;

/// <summary>The arguments of <see cref="App.Start"/>.</summary>
public sealed record AppOptions
{
    /// <summary>The content folder; by default <c>content</c>, beside the program or in a folder above it.</summary>
    public string? Content { get; init; }

    /// <summary>The folder for this player's settings and files; by default one in the user's data folder.</summary>
    public string? Data { get; init; }

    /// <summary>The player's data is read but never written, so this also works beside a running game.</summary>
    public bool IsTrial { get; init; }

    public string[] Arguments { get; init; } = [];

    /// <summary>The random seed; by default taken from the clock.</summary>
    public uint? Seed { get; init; }

    public TimeProvider? TimeProvider { get; init; }

    /// <summary>
    /// The network advances with the frames instead of real time, for games that run faster than real time.
    /// </summary>
    public bool IsNetworkStepped { get; init; }

    /// <summary>The window; without one nothing is rendered and no sound is played.</summary>
    public IDesktop? Desktop { get; init; }

    /// <summary>The Java runtime, when running on Android.</summary>
    public IAndroidRuntime? Android { get; init; }

    /// <summary>The on-screen keyboard of a device without a physical one.</summary>
    public IScreenKeyboard? ScreenKeyboard { get; init; }
}
