using System.Diagnostics;
using Engine;
using Game;

namespace Client;

/// <summary>A match between bots without a window, told in a few lines.</summary>
static class FastMatch
{
    public static int Run(Options options, string[] args)
    {
        App.Start(new AppOptions { Arguments = args, Seed = options.Seed });
        var clock = Stopwatch.StartNew();
        QuickMatch.Start(options.Match ?? "Deathmatch", options.Level, true);
        var result = QuickMatch.Play();
        Console.WriteLine($"winner: {result.Winner}");
        Console.WriteLine($"score: {result.GangScore} to {result.SwatScore}");
        Console.WriteLine($"kills: {result.Kills}");
        Console.WriteLine(
            $"time: {result.Seconds:F0} s, {result.Seconds / clock.Elapsed.TotalSeconds:F0} times as fast as life"
        );
        Console.WriteLine($"garbage: {result.Garbage} bytes a frame");
        Console.WriteLine($"errors: {result.Errors.Count}");
        foreach (var error in result.Errors.Distinct().Take(20))
            Console.WriteLine("  " + error);
        return result.Errors.Count == 0 && result.Winner != TeamId.NONE ? 0 : 1;
    }
}
