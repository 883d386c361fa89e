using System.Diagnostics;
using System.Text.Json;

namespace Bench;

/// <summary>Runs each benchmark in its own process, so that they don't influence each other.</summary>
static class Job
{
    public const string Word = "--job";

    /// <summary>Marks lines with results, to distinguish them from log output.</summary>
    const string Mark = "\u0002";

    static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    public static void Do(string name, string[] words)
    {
        var data = Directory.CreateTempSubdirectory("skirmaro");
        try
        {
            IEnumerable<object> answers = name switch
            {
                nameof(Series) => words
                    .Chunk(2)
                    .Select(w => Series.Play(w[0], uint.Parse(w[1]), data.FullName)),
                nameof(MatchSpeed) => [MatchSpeed.Measure(data.FullName)],
                nameof(FrameWork) => [FrameWork.Measure(data.FullName)],
                nameof(Online) => [Online.Measure(data.FullName)],
                nameof(Windowed.Lobby) => [Windowed.OpenLobby(data.FullName)],
                nameof(Windowed.Memory) => [Windowed.PlayMatch(data.FullName)],
                nameof(Windowed.LongMemory) => [Windowed.PlayAllLevels(data.FullName)],
                _ => throw new ArgumentException($"There is no benchmark {name}"),
            };
            foreach (object answer in answers)
                Console.WriteLine("\n" + Mark + JsonSerializer.Serialize(answer, answer.GetType(), Form));
        }
        finally
        {
            data.Delete(true);
        }
    }

    /// <summary>Whether a benchmark of this run has failed.</summary>
    public static bool HasFailed { get; private set; }

    /// <summary>
    /// Starts a benchmark and returns its results. If its process fails, the end of its error output is printed.
    /// </summary>
    public static async Task<List<T>> Ask<T>(string name, params IEnumerable<string> words)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        foreach (string word in (string[])[typeof(Job).Assembly.Location, Word, name, .. words])
            start.ArgumentList.Add(word);
        // The same runtime setting that ./play uses for a match without a window.
        if (name is nameof(Series) or nameof(MatchSpeed))
            start.Environment["DOTNET_TC_CallCountingDelayMs"] = "0";
        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        List<T> answers = [];
        while (await process.StandardOutput.ReadLineAsync() is { } line)
            if (line.StartsWith(Mark))
                answers.Add(JsonSerializer.Deserialize<T>(line[Mark.Length..], Form)!);
        await process.WaitForExitAsync();
        if (process.ExitCode == 0)
            return answers;
        HasFailed = true;
        Console.Error.WriteLine($"{name} {string.Join(' ', words)} failed:\n{Tail(await errors)}");
        return answers;
    }

    static string Tail(string text) => text.Length > 1500 ? text[^1500..] : text;
}
