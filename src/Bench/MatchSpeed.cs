using Engine;
using Game;

namespace Bench;

/// <param name="Speed">Multiple of real time, on one core.</param>
/// <param name="Garbage">Allocated bytes per physics step.</param>
internal sealed record MatchSpeed(double Speed, long Garbage)
{
    /// <summary>Seconds of battle during which the JIT compiler optimises the code.</summary>
    private const float WarmUp = 60;

    public static MatchSpeed Measure(string data)
    {
        Play(data, WarmUp);
        QuickMatch.Result result = Play(data, float.PositiveInfinity);
        return new(result.Seconds / result.CpuSeconds, result.Garbage);
    }

    private static QuickMatch.Result Play(string data, float seconds)
    {
        App.Start(new AppOptions { Seed = 1, Data = data });
        QuickMatch.Start("Deathmatch", null, true);
        return QuickMatch.Play(seconds);
    }
}
