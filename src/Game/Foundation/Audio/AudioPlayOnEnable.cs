namespace Utils.Audio;

/// <summary>Plays each time it is switched on.</summary>
public sealed class AudioPlayOnEnable : TimedAudio
{
    protected override void OnEnabled()
    {
        if (_player.Exists())
            Run(Play(_player));
    }
}
