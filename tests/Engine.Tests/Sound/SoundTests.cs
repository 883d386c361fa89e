namespace Engine.Tests;

public class SoundTests : AppTest
{
    private readonly SoundSource _source;

    public SoundTests()
    {
        // A sound that was nearly over when an earlier test ended is played out.
        Listen(Mixer.Rate / 4);
        Mixer.IsHeard = false;
        _source = new SceneObject("Source").Add<SoundSource>();
        _source.Sound = Tone(1);
    }

    private static Sound Tone(float seconds)
    {
        SoundLayer layer = new()
        {
            Wave = Wave.Sine,
            Attack = 0,
            Hold = seconds,
            Decay = 0,
        };
        return new Sound { Layers = [layer], Volume = 0.5f };
    }

    /// <summary>
    /// The peak levels of the next samples in the left and right channel, as the audio device gets them.
    /// </summary>
    private static (float Left, float Right) Listen(int samples = 2000)
    {
        float[] buffer = new float[samples * 2];
        Mixer.Render(buffer);
        (float left, float right) = (0f, 0f);
        for (int i = 0; i < samples; i++)
            (left, right) = (
                MathF.Max(left, MathF.Abs(buffer[2 * i])),
                MathF.Max(right, MathF.Abs(buffer[2 * i + 1]))
            );
        return (left, right);
    }

    /// <summary>
    /// Plays until a change of volume is complete: it takes one buffer, and the device hears it some milliseconds later.
    /// </summary>
    private static void Settle()
    {
        Listen();
        Listen(200);
    }

    private void Hear()
    {
        Listen();
        _source.Play();
        while (_source.Sound!.Samples == null)
            Thread.Sleep(1);
        App.Frame(0.01f);
    }

    [Fact]
    public void A_sound_ends_by_the_games_time_with_or_without_a_device()
    {
        _source.Pitch = 2;
        _source.Play();
        App.Frame(0.01f);
        App.Frame(0.45f);
        Assert.True(_source.IsPlaying);
        Assert.Equal(0.9f, _source.Time, 0.001f);
        App.Frame(0.06f);
        Assert.False(_source.IsPlaying);
        Assert.Equal(0, _source.Time);

        _source.Loops = true;
        _source.Time = 0.5f;
        _source.Play();
        App.Frame(0.01f);
        App.Frame(0.5f);
        Assert.Equal(0.5f, _source.Time, 0.001f);
        _source.Object.IsActive = false;
        Assert.False(_source.IsPlaying);
    }

    [Fact]
    public void The_device_gets_volume_place_and_groups()
    {
        Hear();
        (float left, float right) = Listen();
        Assert.Equal(0.5f, left, 0.01f);
        Assert.Equal(left, right);

        // Twenty metres to the right of the listener, and then out of range.
        new SceneObject("Listener").Add<Listener>();
        _source.SpatialBlend = 1;
        _source.Object.Position = new(20, 0, 0);
        App.Frame(0.01f);
        Settle();
        (left, right) = Listen();
        Assert.InRange(right, 0.03f, 0.2f);
        Assert.True(left < right / 2);
        _source.Object.Position = new(50, 0, 0);
        App.Frame(0.01f);
        Settle();
        Assert.Equal((0, 0), Listen());
        _source.SpatialBlend = 0;

        Mixer.Set("gameplay", -6.02f);
        App.Frame(0.01f);
        Settle();
        Assert.Equal(0.25f, Listen().Left, 0.01f);
        Mixer.Blend("soundDisabled", 0.1f);
        App.Frame(0.05f);
        Settle();
        Assert.Equal(0.125f, Listen().Left, 0.01f);
        App.Frame(0.06f);
        Settle();
        Assert.Equal(0, Listen().Left);
    }

    [Fact]
    public void A_stopped_sound_fades_and_a_finished_one_is_played_out()
    {
        Hear();
        Listen(100);
        _source.Stop();
        App.Frame(0.01f);
        Assert.True(Listen(200).Left > 0.1f);
        Listen(300);
        Assert.Equal(0, Listen().Left);

        // The game has finished the sound while the audio device still has to play a tenth of a second.
        Hear();
        Listen((int)(Mixer.Rate * 0.9f));
        App.Frame(1.1f);
        Assert.False(_source.IsPlaying);
        Assert.Equal(0.5f, Listen().Left, 0.01f);
    }

    [Fact]
    public void A_paused_game_is_silent()
    {
        _source.Loops = true;
        Hear();
        App.SetPaused(true);
        App.Frame(0.01f);
        Settle();
        Assert.Equal(0, Listen().Left);
        App.SetPaused(false);
        App.Frame(0.01f);
        Settle();
        Assert.Equal(0.5f, Listen().Left, 0.01f);
    }

    /// <summary>After a long frame the audio device is ahead of the game, which still lists the sound.</summary>
    [Fact]
    public void A_short_sound_is_heard_once_in_a_long_frame()
    {
        _source.Sound = Tone(0.06f);
        Hear();
        Assert.Equal(0.5f, Listen(Mixer.Rate / 10).Left, 0.01f);
        App.Frame(0.01f);
        Assert.True(_source.IsPlaying);
        Assert.Equal(0, Listen(Mixer.Rate / 10).Left);
        App.Frame(0.3f);
        Listen();

        _source.Play();
        App.Frame(0.01f);
        Assert.Equal(0.5f, Listen().Left, 0.01f);
    }

    [Fact]
    public void Loud_moments_are_turned_down_without_distortion()
    {
        for (int i = 0; i < 5; i++)
            new SceneObject($"{i}").Add<SoundSource>().Sound = _source.Sound;
        Hear();
        Assert.Equal(0.5f, Listen().Left, 0.01f);
        List<SoundSource> sources = [];
        Scenes.FindAll(sources);
        sources.ForEach(source => source.Play());
        App.Frame(0.01f);
        float[] buffer = new float[Mixer.Rate / 2];
        Mixer.Render(buffer);
        Assert.InRange(buffer.Max(MathF.Abs), 0.85f, 0.892f);
        // The sine keeps its shape: neighbouring samples differ at most by its steepest slope.
        for (int i = Mixer.Rate / 10 * 2; i < buffer.Length; i += 2)
            Assert.True(MathF.Abs(buffer[i] - buffer[i - 2]) < 0.892f * MathF.Tau * 440 / Mixer.Rate * 1.01f);

        // The volume returns when they are over.
        sources.ForEach(source => source.Stop());
        App.Frame(0.01f);
        Listen(Mixer.Rate);
        Hear();
        Listen();
        Assert.Equal(0.5f, Listen().Left, 0.01f);
    }

    [Fact]
    public void Repeated_shots_alternate_between_recordings()
    {
        Sound noise = new() { Layers = [new SoundLayer { Wave = Wave.Noise }], Variants = 2 };
        _source.Sound = noise;
        float[] first = Play();
        Assert.NotEqual(first, Play());
        Assert.Equal(first, Play());

        // A sound with fewer recordings can replace it meanwhile.
        Play();
        Sound tone = _source.Sound = Tone(1);
        Listen();
        Assert.True(SpinWait.SpinUntil(() => tone.Samples != null, 10_000));
        App.Frame(0.01f);

        float[] Play()
        {
            _source.Play();
            Assert.True(SpinWait.SpinUntil(() => noise.Samples != null, 10_000));
            return noise.GetSamples(_source.Variant)!;
        }
    }

    [Fact]
    public void Notes_have_their_pitch_and_a_circle_closes_without_a_gap()
    {
        Assert.Equal(440, SoundSynthesizer.Frequency("A4"), 0.01f);
        Assert.Equal(261.63f, SoundSynthesizer.Frequency("C4"), 0.01f);
        Assert.Equal(SoundSynthesizer.Frequency("C#3"), SoundSynthesizer.Frequency("Db3"));
        Assert.Throws<FormatException>(() => SoundSynthesizer.Frequency("H4"));

        SoundLayer layer = new()
        {
            Wave = Wave.Triangle,
            Notes = "A3 . . C4",
            Beat = 0.25f,
            Decay = 0.5f,
        };
        float[] samples = SoundSynthesizer.Render(new Sound { Layers = [layer], Circle = 1 });
        Assert.Equal(Mixer.Rate, samples.Length);
        // The last note fades out at the start of the loop.
        Assert.Contains(samples[..20], x => MathF.Abs(x) > 0.05f);
        Assert.DoesNotContain(samples, float.IsNaN);
    }

    [Fact]
    public void A_sound_that_cannot_be_made_is_reported_and_stays_silent()
    {
        ExpectError("The sound 'Horn' can't be synthesized ---> FormatException");
        Sound sound = new() { AssetName = "Horn", Layers = [new SoundLayer { Notes = "H4" }] };
        Assert.Null(sound.Samples);
        Assert.True(SpinWait.SpinUntil(() => Logged.Count > 0, 10_000));
        Assert.Null(sound.Samples);
    }
}
