using System.Diagnostics;
using System.Runtime.CompilerServices;
using Engine;
using KNet;

namespace Game.Tests;

/// <summary>Starts each test with a fresh game on the shipped content.</summary>
public abstract class GameTest : AppTest
{
    private readonly bool _isNetworkStepped;

    protected GameTest(bool isNetworkStepped = false)
        : base(new() { IsNetworkStepped = isNetworkStepped }) => _isNetworkStepped = isNetworkStepped;

    /// <summary>The Android runtime from the next <see cref="Restart"/> on; null for a desktop.</summary>
    protected IAndroidRuntime? Phone { get; set; }

    /// <summary>The window from the next <see cref="Restart"/> on; null unless a test needs input or rendering.</summary>
    protected IDesktop? Window { get; set; }

    /// <summary>Restarts the program with the same data folder.</summary>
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

    /// <summary>The level in which most tests play.</summary>
    protected static LevelData Dockyard =>
        LevelsConfig.Instance.levels.Single(level => level.id.GetName() == "Dockyard");

    protected static void EnterDockyard() =>
        ClientManager.Instance.EnterOfflineMatch(Dockyard.id, TeamId.GANG, false);

    /// <summary>Changes the account as a response from the server would.</summary>
    protected static void Change(Action<Game.Meta.Account> change)
    {
        Game.Meta.Account record = Account.Instance.ToRecord();
        change(record);
        Account.Instance.Init(record, true);
    }

    /// <summary>Everything that is replicated of a component, as text.</summary>
    protected static string DescribeState(AbstractSyncComponent component)
    {
        AbstractSyncMessage message = component.GetEmptyMessage();
        component.ApplyCurrentState(message, true, new bool[component.GetSyncPartsCount()]);
        return $"{component.GetType().Name} {message.Describe()}";
    }

    protected static void Run(float seconds)
    {
        for (float left = seconds; left > 0; left -= 0.03f)
            App.Frame(0.03f);
    }

    /// <summary>Whether <see cref="RunUntil"/> waits for other threads, and so counts real time, not game time.</summary>
    protected virtual bool IsRealTime => false;

    /// <summary>Runs frames until a condition holds, and fails after some seconds.</summary>
    protected void RunUntil(
        Func<bool> isDone,
        float seconds = 60,
        float? frameTime = null,
        [CallerArgumentExpression(nameof(isDone))] string condition = ""
    )
    {
        float step = frameTime ?? (IsRealTime ? 0.01f : 0.03f);
        Stopwatch watch = Stopwatch.StartNew();
        for (float time = 0; !isDone(); time += step)
        {
            if ((IsRealTime ? watch.Elapsed.TotalSeconds : time) > seconds)
                Assert.Fail(
                    $"Not within {seconds} s: {condition}\n"
                        + string.Join('\n', Logged.TakeLast(12).Select(line => line.Text))
                );
            RunFrame(step);
            // Requests would time out early if game time ran ahead of real time.
            if (IsRealTime)
                Thread.Sleep(frameTime == null ? 10 : 1);
        }
    }

    protected virtual void RunFrame(float seconds) => App.Frame(seconds);
}
