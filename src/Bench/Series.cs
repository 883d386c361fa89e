using Game;
using Game.AI;

namespace Bench;

/// <summary>Many matches, played by several processes side by side, and how they went.</summary>
static class Series
{
    const float LongStill = 20;
    const float LongPush = 2;

    sealed record Match(
        uint Seed,
        TeamId Winner,
        int Kills,
        float Seconds,
        bool BothCarried,
        ulong Hash,
        string[] Errors,
        string[] Stuck
    );

    public static object Play(uint seed, string data)
    {
        BotWatch watch = new();
        bool gang = false,
            swat = false;
        var result = MatchSpeed.Play(data, seed, float.PositiveInfinity, () =>
        {
            watch.Look();
            if (NavigationManager.Instance.BagCarrier is not { } carrier)
                return;
            gang |= carrier.GetTeamId() == TeamId.GANG;
            swat |= carrier.GetTeamId() == TeamId.SWAT;
        });
        return new Match(
            seed,
            result.Winner,
            result.Kills,
            result.Seconds,
            gang && swat,
            result.Hash,
            [.. result.Errors],
            [
                .. watch
                    .Trails.Values.Where(t => t.LongestStill >= LongStill || t.LongestPush >= LongPush)
                    .Select(t => t.ToString()),
            ]
        );
    }

    /// <returns>Whether all matches ended, without an error.</returns>
    public static bool Run(int count)
    {
        int processes = Math.Min(count, Environment.ProcessorCount);
        var answers = Task.WhenAll(
            Enumerable
                .Range(0, processes)
                .Select(i =>
                    Job.Ask<Match>(
                        nameof(Series),
                        Enumerable.Range(1, count).Where(seed => seed % processes == i).Select(s => $"{s}")
                    )
                )
        );
        var played = answers.Result.SelectMany(m => m).OrderBy(m => m.Seed).ToList();
        int Wins(TeamId team) => played.Count(m => m.Winner == team);
        Console.WriteLine($"matches: {played.Count}");
        Console.WriteLine($"error lines: {played.Sum(m => m.Errors.Length)}");
        Console.WriteLine(
            $"wins: gang {Wins(TeamId.GANG)}, swat {Wins(TeamId.SWAT)}, nobody {Wins(TeamId.NONE)}"
        );
        Console.WriteLine($"median kills: {Median(played.Select(m => m.Kills))}");
        Console.WriteLine($"median length: {Median(played.Select(m => (int)m.Seconds))} s");
        Console.WriteLine($"case carried by both sides: {played.Count(m => m.BothCarried)}");
        Console.WriteLine($"bots that stood or pushed a wall: {played.Sum(m => m.Stuck.Length)}");
        foreach (var match in played)
        foreach (string line in match.Errors.Distinct().Take(5).Concat(match.Stuck))
            Console.WriteLine($"  seed {match.Seed}: {line}");
        return played.Count == count && played.All(m => m.Errors.Length == 0 && m.Winner != TeamId.NONE);
    }

    static int Median(IEnumerable<int> numbers)
    {
        var sorted = numbers.Order().ToList();
        return sorted.Count == 0 ? 0 : sorted[sorted.Count / 2];
    }
}
