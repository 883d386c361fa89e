namespace Utils.Audio;

/// <summary>Plays a sound each time its object is activated.</summary>
public sealed class AudioPlayOnEnable : TimedAudio
{
    protected override void OnEnabled()
    {
        if (_player.Exists())
            Run(Play(_player));
    }
}
