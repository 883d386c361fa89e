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

    [Theory]
    [InlineData("Deathmatch")]
    [InlineData("Scavenging")]
    [InlineData("Domination")]
    public void A_match_never_distorts_and_leaves_no_sound_behind(string mode)
    {
        Start(isBot: true, mode);
        AudioManager.Instance.SetSoundVolume(1);
        AudioManager.Instance.SetMusicVolume(1);
        var samples = new float[(int)(FrameTime * Mixer.Rate) * 2];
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
        Run(3);
        Assert.All(Playing().Where(source => source.Loops), source =>
            Assert.Equal(MixerGroup.Music, source.Group)
        );
    }
}
