using Engine;
using Game;

namespace Client;

/// <summary>Plays a match between bots without a window and prints the result.</summary>
internal static class FastMatch
{
    public static int Run(Options options, string[] args)
    {
        // A new account, so that a seed gives the same match on every machine.
        using ScratchFolder data = new();
        AppOptions start = new()
        {
            Arguments = args,
            Seed = options.Seed,
            Data = data.Path,
        };
        if (!Options.TryOpen(() => App.Start(start)))
            return 2;
        Log.Printed = VersionsConfig.Instance.PrintedLog;
        if (!Options.TryOpen(() => QuickMatch.Start(options.Match ?? "Deathmatch", options.Level, true)))
            return 2;
        return Print(QuickMatch.Play(options.After ?? float.PositiveInfinity), options.After != null);
    }

    private static int Print(QuickMatch.Result result, bool isCutShort)
    {
        Console.WriteLine($"winner: {result.Winner}");
        Console.WriteLine($"score: {result.GangScore} to {result.SwatScore}");
        Console.WriteLine($"kills: {result.Kills}");
        Console.WriteLine(
            $"time: {result.Seconds:F0} s, {result.Seconds / result.CpuSeconds:F0} times real time on one core"
        );
        Console.WriteLine($"garbage: {result.Garbage} bytes per step");
        Console.WriteLine($"hash: {result.Hash:x16}");
        Console.WriteLine($"errors: {result.Errors.Count}");
        foreach (string error in result.Errors.Distinct().Take(20))
            Console.WriteLine("  " + error);
        return result.Errors.Count == 0 && (isCutShort || result.Winner != TeamId.NONE) ? 0 : 1;
    }
}
