using System.Diagnostics;
using Engine;
using Game;

namespace Client.Tests;

/// <summary>Battles are deterministic: a seed gives the same result whatever ran earlier in the process.</summary>
public class SamenessTests : AppTest
{
    [Fact]
    public async Task Three_matches_are_played_to_their_end_and_one_goes_the_same_way_again()
    {
        Task<string>[] fresh = [PlayAlone(1), PlayAlone(2), PlayAlone(3)];
        PlayHere(2, seconds: 20);
        QuickMatch.Result again = PlayHere(1, float.PositiveInfinity);

        string[] told = await Task.WhenAll(fresh);
        Assert.All(told, words => Assert.Matches("winner: (GANG|SWAT)", words));
        Assert.All(told, words => Assert.Contains("errors: 0", words));
        Assert.Contains(
            $"winner: {again.Winner}\nscore: {again.GangScore} to {again.SwatScore}\nkills: {again.Kills}\n",
            told[0]
        );
        Assert.Contains($"hash: {again.Hash:x16}", told[0]);
    }

    [Fact]
    public void Sounds_and_bullet_traces_do_not_change_a_match()
    {
        Assert.Equal(Play(isHeard: false), Play(isHeard: true));

        ulong Play(bool isHeard)
        {
            Start(new() { Seed = 1 });
            if (isHeard)
                Scenes.Load("LaunchData", true);
            App.Frame(0.03f);
            QuickMatch.Start("Deathmatch", null, true);
            Assert.Equal(isHeard, Utils.AudioManager.Instance.Exists());
            LocalSettings.Instance.ShowBulletTrace = isHeard;
            return QuickMatch.Play(30).Hash;
        }
    }

    private QuickMatch.Result PlayHere(uint seed, float seconds)
    {
        Start(new() { Seed = seed });
        QuickMatch.Start("Deathmatch", null, true);
        return QuickMatch.Play(seconds);
    }

    private static async Task<string> PlayAlone(int seed)
    {
        string words = $"--match Deathmatch --bot --fast --seed {seed}";
        ProcessStartInfo start = new("dotnet", [typeof(Options).Assembly.Location, .. words.Split(' ')])
        {
            RedirectStandardOutput = true,
        };
        using Process game = Process.Start(start)!;
        return (await game.StandardOutput.ReadToEndAsync()).ReplaceLineEndings("\n");
    }
}
