using System.Runtime.CompilerServices;
using Bench;

// Runs the module initializer that registers the game's types for content files.
RuntimeHelpers.RunModuleConstructor(typeof(Game.AbstractEnum).Module.ModuleHandle);
switch (args)
{
    case []:
        Benchmarks.Print();
        return BenchmarkProcess.HasFailed ? 1 : 0;
    case ["--matches", var count, .. var levels] when int.TryParse(count, out int matches) && matches > 0:
        return MatchSeries.Run(matches, levels) ? 0 : 1;
    case ["--chance", var seeds, .. var places]
        when ChanceSeries.TryReadSeeds(seeds, out int first, out int last):
        return ChanceSeries.Run(first, last, places) ? 0 : 1;
    case [BenchmarkProcess.Option, var name, .. var arguments]:
        BenchmarkProcess.Run(name, arguments);
        return 0;
    default:
        Console.Error.WriteLine(
            "./bench [--matches N [LEVEL... | all] | --chance N [LEVEL... | menus | all]]"
        );
        return 2;
}
