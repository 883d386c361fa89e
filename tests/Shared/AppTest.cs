using System.Runtime.CompilerServices;
using Engine;

namespace Testing;

/// <summary>
/// Base of all tests that start the engine. Each starts with a fresh engine and an empty data folder, and fails if an
/// error or exception is logged that it hasn't declared with <see cref="ExpectError"/>.
/// </summary>
[Collection("App")]
public abstract class AppTest : IDisposable
{
    private readonly ScratchFolder _data = new();

    /// <summary>All log entries since the start of the test.</summary>
    protected readonly List<LogEntry> Logged = [];

    private readonly List<LogEntry> _errors = [];
    private readonly List<string> _expectedErrors = [];

    protected string Data => _data.Path;

    protected AppTest(AppOptions? options = null)
    {
        Log.Written += Note;
        Start(options ?? new());
    }

    /// <summary>Restarts the engine, by default with a fixed seed and the test's own data folder.</summary>
    protected void Start(AppOptions options) =>
        App.Start(options with { Seed = options.Seed ?? 1, Data = options.Data ?? Data });

    /// <summary>
    /// Declares an expected error by a part of its text. It must be logged at least once. Can be called before or after the
    /// error occurs.
    /// </summary>
    protected void ExpectError(string part) => _expectedErrors.Add(part);

    /// <summary>Overrides release their own resources first and call this last.</summary>
    public virtual void Dispose()
    {
        App.Reset();
        Log.Written -= Note;
        _data.Dispose();

        // Other threads may still be logging.
        LogEntry[] errors;
        lock (_errors)
            errors = [.. _errors];
        List<LogEntry> unexpected = errors
            .Where(line => !_expectedErrors.Exists(line.Text.Contains))
            .ToList();
        Assert.True(
            unexpected.Count == 0,
            $"{unexpected.Count} unexpected errors were logged:\n"
                + string.Join('\n', unexpected.Take(10).Select(Describe))
        );
        foreach (string part in _expectedErrors)
            Assert.True(errors.Any(line => line.Text.Contains(part)), $"No error was logged with \"{part}\"");
    }

    private static string Describe(LogEntry line) =>
        $"{line}\n{string.Join('\n', line.Trace.Split('\n').Take(15))}";

    private void Note(LogEntry line)
    {
        lock (_errors)
        {
            Logged.Add(line);
            if (line.Kind >= LogKind.Error)
                _errors.Add(line);
        }
    }

    /// <summary>A test that starts the engine without a data folder fails, instead of using the developer's own.</summary>
    [ModuleInitializer]
    internal static void BlockRealDataFolder() =>
        Environment.SetEnvironmentVariable(
            "XDG_DATA_HOME",
            "/dev/null/tests-need-a-data-folder-of-their-own"
        );

    /// <summary>Tests look for English texts, whatever the language of the system.</summary>
    [ModuleInitializer]
    internal static void SpeakEnglish() => Environment.SetEnvironmentVariable("SKIRMARO_LOCALE", "en");
}
