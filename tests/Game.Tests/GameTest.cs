using Engine;

namespace Game.Tests;

/// <summary>Begins each test with a fresh game on the shipped content.</summary>
public abstract class GameTest : AppTest
{
    private readonly bool _isNetworkStepped;

    protected GameTest(bool isNetworkStepped = false)
        : base(new() { IsNetworkStepped = isNetworkStepped }) => _isNetworkStepped = isNetworkStepped;

    /// <summary>What the game runs on from the next <see cref="Restart"/>; none for a desktop.</summary>
    protected IAndroidRuntime? Phone { get; set; }

    /// <summary>The window from the next <see cref="Restart"/>; none unless a test needs keys or screens.</summary>
    protected IDesktop? Window { get; set; }

    /// <summary>As if the program were started again on the same machine.</summary>
    protected void Restart(params string[] arguments) =>
        Start(
            new AppOptions
            {
                Arguments = arguments,
                IsNetworkStepped = _isNetworkStepped,
                Android = Phone,
                Desktop = Window,
            }
        );

    protected static void Run(float seconds)
    {
        for (var left = seconds; left > 0; left -= 0.03f)
            App.Frame(0.03f);
    }
}
