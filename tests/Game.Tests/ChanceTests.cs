/*
 * Lets seeded random players loose on the offline levels and in the menus, and passes only if they
 * report no findings.
 */
using Chance;

namespace Game.Tests;

/// <summary>Players who do everything at random. <c>./bench --chance</c> plays with more seeds.</summary>
public sealed class ChanceTests : GameTest
{
    [Fact]
    public void Nobody_gets_lost_or_stuck_on_any_level()
    {
        List<string> findings = [];
        foreach (LevelsConfig.Level offered in LevelsConfig.Instance.offlineLevels)
        {
            Restart();
            LevelData level = LevelsConfig.Instance.GetLevel(offered.id)!;
            // Findings of the levels add up, so one failure shows them for all levels played.
            findings.AddRange(ChanceBattle.Play(level, seed: 55, seconds: 20));
        }
        Assert.Empty(findings);
    }

    [Fact]
    public void The_lobby_remains_within_reach() =>
        Assert.Empty(ChanceMenus.Play(new() { Data = Data }, seed: 55, presses: 100));
}
