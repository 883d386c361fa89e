/*
 * Follows the synced engine state each frame and steps through the start, loop and end sounds; the
 * source fields record which stage has been reached. KeepRunning plays the start clip and brings
 * in both loops as it runs out. Stop drops those sources and plays the end clip, whose source then
 * keeps OnUpdateEvent from stopping again until the next start. While the loops play, the
 * vehicle's speed blends the idle loop into the full-speed one.
 */
using KNet;
using Source = Utils.AudioManager.Source;

namespace Game;

/// <summary>Plays the engine's start, loop and stop sounds.</summary>
public sealed class VehicleEngineSound : FastBehaviour
{
    [Authored]
    private DriverSeat _driverSeat = null!;

    [Authored]
    private AudioClipPlayer? _startPlayer;

    [Authored]
    private float _startFadeTime;

    // Idle sound.
    [Authored]
    private AudioClipPlayer? _loopPlayer;

    [Authored]
    private float _loopMinPitch = 1,
        _loopMaxPitch = 1.5f,
        _loopVolume = 1;

    // Full-speed sound.
    [Authored]
    private AudioClipPlayer? _loopPlayer2;

    [Authored]
    private float _loopMinPitch2 = 1,
        _loopMaxPitch2 = 1.5f,
        _loopVolume2 = 1;

    [Authored]
    private AudioClipPlayer? _endPlayer;

    [Authored]
    private float _endFadeTime;

    private Source? _startSource;
    private Source? _loopSource;
    private Source? _loopSource2;
    private Source? _endSource;
    /// <summary>
    /// Reset when the loops begin, so it then measures their fade-in.
    /// </summary>
    private float _loopTimer;

    protected override void OnWake()
    {
        base.OnWake();
        // The update is subscribed only with all four players present, so the methods it calls use
        // them without checks.
        if (
            !NetworkEnviroment.IsServer
            && _startPlayer.Exists()
            && _loopPlayer.Exists()
            && _loopPlayer2.Exists()
            && _endPlayer.Exists()
        )
            AddEvent(EventType.OnUpdate);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // A source can only be set by the update, so Stop finds its players assigned here too.
        if (_startSource != null || _loopSource != null)
            Stop();
    }

    protected internal override void OnUpdateEvent()
    {
        bool runs = _driverSeat.syncData.isEngineStarted && !BattleManager.Instance.IsGameFinished;
        if (runs)
            KeepRunning();
        else if (_endSource == null && (_startSource != null || _loopSource != null))
            Stop();
        // Share of top speed; a negative speed counts as 0.
        float speed = Math.Clamp(
            _driverSeat.syncData.speed / _driverSeat.ConnectedVehicle!.Controller.MaxSpeed,
            0,
            1
        );
        _loopTimer += deltaTime;
        // With no fade time the loops start at full volume, which also avoids dividing by zero.
        float fade = _startFadeTime > 0 ? Math.Clamp(_loopTimer / _startFadeTime, 0, 1) : 1;
        // The two volumes complement each other: at a quarter of top speed the idle loop gets 0.75
        // of its volume and the other 0.25, and with the default range both play at pitch 1.125.
        Tune(_loopSource, float.Lerp(_loopMinPitch, _loopMaxPitch, speed), fade * (1 - speed) * _loopVolume);
        Tune(_loopSource2, float.Lerp(_loopMinPitch2, _loopMaxPitch2, speed), fade * speed * _loopVolume2);
    }

    private void KeepRunning()
    {
        if (_startSource == null)
        {
            _startSource = _startPlayer!.Play();
            // Forgets the last end sound, so that this run can be stopped in turn.
            _endSource = null;
            if (_startSource != null)
                return;
        }
        // The loops wait until the rest of the start clip is as long as the fade: for a 3 s clip
        // and a 0.5 s fade they begin at 2.5 s. Without a start source the time left is 0 and they
        // begin at once.
        if (_loopSource != null || GetTimeLeft(_startSource) > _startFadeTime)
            return;
        _startPlayer!.Stop(_startFadeTime);
        _loopSource = _loopPlayer!.Play();
        _loopSource2 = _loopPlayer2!.Play();
        _loopTimer = 0;
    }

    private void Stop()
    {
        // With the sources cleared, Tune no longer sets volumes that would disturb the fade-out
        // below.
        _startSource = _loopSource = _loopSource2 = null;
        _startPlayer!.Stop(_startFadeTime);
        _loopPlayer!.Stop(_endFadeTime);
        _loopPlayer2!.Stop(_endFadeTime);
        _endSource = _endPlayer!.Play(_endFadeTime);
    }

    /// <summary>
    /// A missing, stopped or soundless clip counts as finished.
    /// </summary>
    private static float GetTimeLeft(Source? source) =>
        source is { clip: { IsPlaying: true, Sound: { } sound } clip } ? sound.Length - clip.Time : 0;

    private static void Tune(Source? source, float pitch, float volume)
    {
        if (source == null || !source.clip.Exists())
            return;
        source.clip.Pitch = pitch;
        source.clip.Volume = volume;
    }
}
