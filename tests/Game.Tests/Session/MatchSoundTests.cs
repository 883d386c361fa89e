using Engine;

namespace Game.Tests.Session;

/// <summary>What is heard of a match between bots at full volume.</summary>
public sealed class MatchSoundTests : BattleScreenTest
{
    private const float FrameTime = 0.03f;

    public override void Dispose()
    {
        Mixer.IsHeard = false;
        base.Dispose();
    }

    private static SoundSource[] Playing()
    {
        List<SoundSource> sources = [];
        Utils.AudioManager.Instance.Object.GetAll(sources, Search.Below);
        return [.. sources.Where(source => source.IsPlaying)];
    }

    [Fact]
    public void The_last_seconds_music_goes_on_after_a_death()
    {
        Game.Character player = StartAlone();
        Assert.Equal(["Battle"], Music());
        RunUntil(() => BattleManager.Instance.RemainingTime < 25_000, seconds: 600);
        Assert.Equal(["LastSeconds"], Music());
        SoundSource music = Playing().Single(source => source.Group == MixerGroup.Music);
        long take = music.Take;
        Kill(
            player,
            BattleManager.Instance.Players.First(p => !p.ActiveAvatar.IsFriend(player)).ActiveAvatar
        );
        RunUntil(() => GameUI.CurrentScreenType == UIScreens.KillScreen, seconds: 5);
        Run(2);
        Assert.Equal(["LastSeconds"], Music());
        Assert.Equal(take, music.Take);

        static string[] Music() =>
            [
                .. Playing()
                    .Where(source => source.Group == MixerGroup.Music)
                    .Select(source => source.Sound!.AssetName),
            ];
    }

    [Theory]
    [InlineData("Deathmatch")]
    [InlineData("Scavenging")]
    [InlineData("Domination")]
    public void A_match_never_distorts_and_leaves_no_sound_behind(string mode)
    {
        Start(isBot: true, mode);
        AudioManager.Instance.SetSoundVolume(1);
        AudioManager.Instance.SetMusicVolume(1);
        float[] samples = new float[(int)(FrameTime * Mixer.Rate) * 2];
        float peak = 0;
        int most = 0;
        for (float time = 0; time < 90; time += FrameTime)
        {
            App.Frame(FrameTime);
            Mixer.Render(samples);
            peak = samples.Aggregate(peak, (highest, x) => MathF.Max(highest, MathF.Abs(x)));
            most = Math.Max(most, Playing().Length);
        }
        Assert.InRange(peak, 0.5f, 0.9f);
        // Of a hundred sources.
        Assert.InRange(most, 10, 70);

        ClientManager.Instance.LeaveMatch(false);
        App.Frame(FrameTime);
        Assert.All(Playing(), source => Assert.True(source.Group is MixerGroup.Music or MixerGroup.Ui));
        Run(3);
        Assert.All(Playing().Where(source => source.Loops), source =>
            Assert.Equal(MixerGroup.Music, source.Group)
        );
    }
}
