using System.Diagnostics;
using System.Text.Json;
using Engine;

namespace Bench;

/// <summary>Runs each benchmark in its own process, so that they don't influence each other.</summary>
internal static class BenchmarkProcess
{
    public const string Option = "--job";

    /// <summary>Marks lines with results, to distinguish them from log output.</summary>
    private const string Mark = "\u0002";

    private static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    public static void Run(string name, string[] arguments)
    {
        using ScratchFolder data = new();
        IEnumerable<object> results = name switch
        {
            nameof(MatchSeries) => arguments
                .Chunk(2)
                .Select(w => MatchSeries.Play(w[0], uint.Parse(w[1]), data.Path)),
            nameof(ChanceSeries) => arguments
                .Chunk(2)
                .Select(w => ChanceSeries.Play(w[0], uint.Parse(w[1]), data.Path)),
            nameof(MatchSpeed) => [MatchSpeed.Measure(data.Path)],
            nameof(FrameCost) => [FrameCost.Measure(data.Path)],
            nameof(OnlineTraffic) => [OnlineTraffic.Measure(data.Path)],
            nameof(HostCost) => [HostCost.Measure()],
            nameof(WindowBenchmarks.Lobby) => [WindowBenchmarks.OpenLobby(data.Path)],
            nameof(WindowBenchmarks.Memory) => [WindowBenchmarks.PlayMatch(data.Path)],
            nameof(WindowBenchmarks.LongMemory) => [WindowBenchmarks.PlayAllLevels(data.Path)],
            nameof(WindowBenchmarks.FrameRate) => [WindowBenchmarks.CountFrames(data.Path)],
            _ => throw new ArgumentException($"There is no benchmark {name}"),
        };
        foreach (object result in results)
            Console.WriteLine("\n" + Mark + JsonSerializer.Serialize(result, result.GetType(), Form));
    }

    /// <summary>Whether a benchmark of this run has failed.</summary>
    public static bool HasFailed { get; private set; }

    /// <summary>
    /// Starts a benchmark and returns its results. If its process fails, the end of its error output is printed.
    /// </summary>
    public static Task<List<T>> Ask<T>(string name) => Ask<T>(name, [], null);

    /// <summary>Divides jobs among as many processes as there are processors.</summary>
    /// <param name="jobs">The arguments for each job.</param>
    /// <param name="onResult">Called for each result as soon as it is there, on any thread.</param>
    public static List<T> AskInParallel<T>(string name, string[][] jobs, Action<T>? onResult = null)
    {
        int processes = Math.Min(jobs.Length, Environment.ProcessorCount);
        Task<List<T>[]> results = Task.WhenAll(
            Enumerable
                .Range(0, processes)
                .Select(i =>
                    Ask(name, jobs.Where((_, n) => n % processes == i).SelectMany(job => job), onResult)
                )
        );
        return [.. results.Result.SelectMany(list => list)];
    }

    private static async Task<List<T>> Ask<T>(string name, IEnumerable<string> arguments, Action<T>? onResult)
    {
        string program = Environment.ProcessPath!;
        bool isRuntime = Path.GetFileNameWithoutExtension(program) == "dotnet";
        string[] command = isRuntime ? [typeof(BenchmarkProcess).Assembly.Location] : [];
        ProcessStartInfo start = new(program, [.. command, Option, name, .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        // The same runtime setting that ./play uses for a match without a window.
        if (name is nameof(MatchSeries) or nameof(ChanceSeries) or nameof(MatchSpeed))
            start.Environment["DOTNET_TC_CallCountingDelayMs"] = "0";
        using Process process = Process.Start(start)!;
        Task<string> errors = process.StandardError.ReadToEndAsync();
        List<T> results = [];
        while (await process.StandardOutput.ReadLineAsync() is { } line)
            if (line.StartsWith(Mark))
            {
                results.Add(JsonSerializer.Deserialize<T>(line[Mark.Length..], Form)!);
                onResult?.Invoke(results[^1]);
            }
        await process.WaitForExitAsync();
        if (process.ExitCode == 0)
            return results;
        HasFailed = true;
        Console.Error.WriteLine($"{name} {string.Join(' ', arguments)} failed:\n{Tail(await errors)}");
        return results;
    }

    private static string Tail(string text) => text.Length > 1500 ? text[^1500..] : text;
}
