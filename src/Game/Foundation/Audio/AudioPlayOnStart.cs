namespace Utils;

/// <summary>Plays a sound once, as soon as the source pool exists.</summary>
public sealed class AudioPlayOnStart : Audio.TimedAudio
{
    protected override void OnStart()
    {
        if (_player.Exists() && !KNet.NetworkEnviroment.IsServer)
            Run(PlayWhenReady(_player));
    }

    private IEnumerator<Wait> PlayWhenReady(AudioClipPlayer player)
    {
        while (!AudioManager.Instance.Exists())
            yield return Wait.Frame;
        yield return Wait.For(Play(player));
    }
}
