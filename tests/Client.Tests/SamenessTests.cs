using System.Diagnostics;
using Engine;
using Game;

namespace Client.Tests;

/// <summary>A seed gives one battle, whatever the process did before.</summary>
public class SamenessTests : InProcessTest
{
    [Fact]
    public async Task Three_matches_are_played_to_their_end_and_go_the_same_way_in_every_process()
    {
        int[] seeds = [1, 2, 3];
        var fresh = seeds.Select(PlayAlone).ToList();
        foreach (int seed in seeds)
        {
            App.Start(new AppOptions { Seed = (uint)seed, Data = Data });
            QuickMatch.Start("Deathmatch", null, true);
            var result = QuickMatch.Play();
            Assert.Empty(result.Errors);
            Assert.NotEqual(TeamId.NONE, result.Winner);
            string told = await fresh[seed - 1];
            Assert.Contains(
                $"winner: {result.Winner}\nscore: {result.GangScore} to {result.SwatScore}\nkills: {result.Kills}\n",
                told
            );
            Assert.Contains($"hash: {result.Hash:x16}", told);
        }
    }

    static async Task<string> PlayAlone(int seed)
    {
        string words = $"--match Deathmatch --bot --fast --seed {seed}";
        var start = new ProcessStartInfo("dotnet", [typeof(Options).Assembly.Location, .. words.Split(' ')])
        {
            RedirectStandardOutput = true,
        };
        using var game = Process.Start(start)!;
        return await game.StandardOutput.ReadToEndAsync();
    }
}
