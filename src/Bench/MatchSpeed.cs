using Engine;
using Game;

namespace Bench;

/// <param name="Speed">Times as fast as life, on one core.</param>
/// <param name="Garbage">Bytes a physics step.</param>
sealed record MatchSpeed(double Speed, long Garbage)
{
    /// <summary>Seconds of battle in which the runtime gets to know the game.</summary>
    const float WarmUp = 60;

    public static MatchSpeed Measure(string data)
    {
        Play(data, 1, WarmUp);
        var result = Play(data, 1, float.PositiveInfinity);
        return new(result.Seconds / result.Effort, result.Garbage);
    }

    public static QuickMatch.Result Play(string data, uint seed, float seconds, Action? look = null)
    {
        App.Start(new AppOptions { Seed = seed, Data = data });
        QuickMatch.Start("Deathmatch", null, true);
        return QuickMatch.Play(seconds, look);
    }
}
