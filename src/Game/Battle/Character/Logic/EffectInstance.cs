namespace Game.CharacterLogic;

/// <summary>An effect or sound on a character. When it has ended, it is deactivated and reused the next time.</summary>
public sealed class EffectInstance : Component
{
    private Emitter? _particleSystem;
    private AudioClipPlayer? _player;
    private FxSound? _fxSound;
    private double _endTime;
    private Coroutine? _ending;

    /// <summary>Whether a sound is playing or waiting for its delayed start.</summary>
    public bool IsAudioBusy { get; private set; }

    // The coroutine that would reset this ends when the object is deactivated.
    protected override void OnDisabled() => IsAudioBusy = false;

    protected override void OnWake() => _particleSystem = Object.GetBelow<Emitter>(true);

    public void ShowAndPlay(float lifeTime)
    {
        Object.IsActive = true;
        if (_particleSystem is { IsPlaying: false })
            _particleSystem.Play();
        _endTime = Clock.Now + lifeTime;
        // If the effect is running already, this only prolongs it: auras do that several times per second. On an
        // inactive character no coroutine can run.
        if (_ending is not { IsDone: false } && Object.IsActiveInTree)
            _ending = Run(StopAndHideLater());
    }

    private IEnumerator<Wait> StopAndHideLater()
    {
        double fadeEnd = double.MaxValue;
        while (Clock.Now < fadeEnd)
        {
            bool isOver = Clock.Now >= _endTime;
            if (isOver && !_particleSystem.Exists())
                break;
            if (isOver && fadeEnd == double.MaxValue)
            {
                _particleSystem!.Stop();
                fadeEnd = Clock.Now + FxPlayer.FadeSeconds;
            }
            else if (!isOver)
                fadeEnd = double.MaxValue;
            else if (!_particleSystem!.IsAlive)
                break;
            yield return Wait.Frame;
        }
        Object.IsActive = false;
    }

    public void StopAndHide()
    {
        StopTasks();
        _ending = null;
        Object.IsActive = false;
    }

    /// <param name="fxSound">The sound to play; null for the same as last time.</param>
    public void PlayAudio(float lifeTime, FxSound? fxSound)
    {
        if (fxSound != null)
        {
            _fxSound = fxSound;
            _player = fxSound.CreatePlayer(Object);
        }
        StopTasks();
        if (_fxSound != null && _player.Exists() && Object.IsActiveInTree)
            Run(PlaySoundEffectSingle(_fxSound, _player, lifeTime));
    }

    private IEnumerator<Wait> PlaySoundEffectSingle(
        FxSound sound,
        AudioClipPlayer player,
        float effectSeconds
    )
    {
        IsAudioBusy = true;
        float delay = Math.Max(sound.startDelay, 0);
        if (delay > effectSeconds || sound.playWhenAbilityEnds)
            delay = effectSeconds;
        if (delay > 0)
            yield return Wait.Seconds(delay);
        float length = player.Play()?.clip.Sound?.Length ?? 0;
        float seconds = sound.lifeTime > 0 ? sound.lifeTime : length;
        if (sound.useLifeTimeAbility && effectSeconds > 0)
            seconds = effectSeconds;
        yield return Wait.Seconds(Math.Max(0, sound.playWhenAbilityEnds ? length : seconds - delay));
        player.Stop();
        IsAudioBusy = false;
    }
}
