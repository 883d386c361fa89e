using System.Diagnostics;
using Engine;
using Game;

namespace Client.Tests;

/// <summary>A seed gives one battle, whatever the process did before.</summary>
public class SamenessTests : InProcessTest
{
    const int Seconds = 20;

    [Fact]
    public async Task A_seed_gives_the_same_battle_in_every_process()
    {
        int[] seeds = [1, 2, 3];
        var fresh = seeds.Select(PlayAlone).ToList();
        foreach (int seed in seeds)
        {
            App.Start(new AppOptions { Seed = (uint)seed, Data = Data });
            QuickMatch.Start("Deathmatch", null, true);
            var result = QuickMatch.Play(Seconds);
            Assert.Contains($"hash: {result.Hash:x16}", await fresh[seed - 1]);
        }
    }

    static async Task<string> PlayAlone(int seed)
    {
        string words = $"--match Deathmatch --bot --fast --seed {seed} --after {Seconds}";
        var start = new ProcessStartInfo("dotnet", [typeof(Options).Assembly.Location, .. words.Split(' ')])
        {
            RedirectStandardOutput = true,
        };
        using var game = Process.Start(start)!;
        return await game.StandardOutput.ReadToEndAsync();
    }
}
