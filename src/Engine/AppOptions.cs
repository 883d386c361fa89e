namespace Engine;

/// <summary>What <see cref="App.Start"/> is given.</summary>
public sealed record AppOptions
{
    /// <summary>The folder of shipped data; by default <c>content</c>, found beside the program or above it.</summary>
    public string? Content { get; init; }

    /// <summary>The folder for keys and files of this player; by default one in the user's data folder.</summary>
    public string? Data { get; init; }

    /// <summary>The player's keys are read but never written: for trying things out, even beside a running game.</summary>
    public bool IsTrial { get; init; }

    public string[] Arguments { get; init; } = [];

    /// <summary>Seed of all chance; by default taken from the clock.</summary>
    public uint? Seed { get; init; }

    public TimeProvider? TimeProvider { get; init; }

    /// <summary>The network moves with the frames instead of the time of day: for games that run faster than life.</summary>
    public bool IsNetworkStepped { get; init; }

    /// <summary>The window; without one nothing is drawn and no sound is heard.</summary>
    public IDesktop? Desktop { get; init; }

    /// <summary>The Java side, where the program runs on an Android phone.</summary>
    public IAndroidRuntime? Android { get; init; }

    /// <summary>Where the device has no keys.</summary>
    public IScreenKeyboard? ScreenKeyboard { get; init; }
}
