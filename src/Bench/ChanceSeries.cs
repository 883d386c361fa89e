using Chance;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Lets chance play battles and press the buttons of the menus in parallel processes, and prints what went wrong.
/// </summary>
internal static class ChanceSeries
{
    private const string Menus = "menus";
    private const float SecondsOfBattle = 90;
    private const int Presses = 500;

    private sealed record Result(string Place, uint Seed, List<string> Findings);

    public static object Play(string place, uint seed, string data)
    {
        // Each run has a new account, so that a seed finds the same again.
        AppOptions options = new() { Seed = seed, Data = Path.Combine(data, place + seed) };
        if (place == Menus)
            return new Result(place, seed, ChanceMenus.Play(options, seed, Presses));
        App.Start(options);
        LevelData level = LevelsConfig.Instance.levels.Single(level => level.id.GetName() == place);
        return new Result(place, seed, ChanceBattle.Play(level, seed, SecondsOfBattle, isSeen: true));
    }

    /// <param name="text">"100" for the seeds from 1 to 100, or "57-60".</param>
    public static bool TryReadSeeds(string text, out int first, out int last)
    {
        first = last = 1;
        string[] ends = text.Split('-');
        return ends.Length <= 2
            && int.TryParse(ends[^1], out last)
            && (ends.Length == 1 || int.TryParse(ends[0], out first))
            && first > 0
            && first <= last;
    }

    /// <param name="places">Names of levels, "menus", or "all"; by default the first level.</param>
    /// <returns>Whether nothing was found.</returns>
    public static bool Run(int first, int last, string[] places)
    {
        if (!MatchSeries.TryFind(ref places, [.. MatchSeries.LevelNames(), Menus]))
            return false;
        string[][] runs =
        [
            .. from seed in Enumerable.Range(first, last - first + 1)
            from place in places
            select new[] { place, $"{seed}" },
        ];
        List<Result> results = BenchmarkProcess.AskInParallel<Result>(nameof(ChanceSeries), runs, result =>
        {
            foreach (string finding in result.Findings)
                Console.WriteLine($"{result.Place}, seed {result.Seed}, {finding}");
        });
        Console.WriteLine($"runs: {results.Count}, findings: {results.Sum(r => r.Findings.Count)}");
        return results.Count == runs.Length && results.TrueForAll(r => r.Findings.Count == 0);
    }
}
