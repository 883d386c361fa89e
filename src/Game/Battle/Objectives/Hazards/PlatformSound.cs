using KNet;

namespace Game.RocketsPlatform;

/// <summary>Plays the start, loop and stop sounds of a rotating platform.</summary>
public sealed class PlatformSound : FastBehaviour
{
    [Authored]
    private Platform _platform = null!;

    [Authored]
    private SyncBoolVarComponent _syncSound = null!;

    [Authored]
    private AudioClipPlayer _startPlayer = null!;

    [Authored]
    private AudioClipPlayer _loopPlayer = null!;

    [Authored]
    private AudioClipPlayer _stopPlayer = null!;

    // In seconds.
    [Authored]
    private float _loopDelay;

    [Authored]
    private float _stopDelay;

    private Utils.AudioManager.Source? _startSource;
    private Utils.AudioManager.Source? _loopSource;
    private Utils.AudioManager.Source? _stopSource;

    protected override void OnWake()
    {
        base.OnWake();
        if (!NetworkEnviroment.IsClient)
            AddEvent(EventType.OnFixedUpdate);
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    protected internal override void OnFixedUpdateEvent() =>
        _syncSound.SetValue(0, _platform.State == Platform.PlatformState.Rotating);

    protected internal override void OnUpdateEvent()
    {
        if (_syncSound.GetValue(0))
        {
            if (_startSource == null)
                (_startSource, _loopSource, _stopSource) = (_startPlayer.Play(), null, null);
            else
                _loopSource ??= _loopPlayer.Play(_loopDelay);
        }
        else if (_stopSource == null && (_startSource != null || _loopSource != null))
        {
            _startSource = _loopSource = null;
            _startPlayer.Stop();
            _loopPlayer.Stop();
            _stopSource = _stopPlayer.Play(_stopDelay);
        }
    }
}
