using KNet;

namespace Game.RocketsPlatform;

/// <summary>A rocket on its platform: warms up, launches, and triggers its assigned missiles.</summary>
public sealed class Rocket : FastBehaviour
{
    private const int WarmUp = 0;
    private const int Launched = 1;

    [Authored]
    private ClipPlayer? _launchAnimation;

    [Authored]
    private Emitter? _warmUpEffect;

    [Authored]
    private AudioClipPlayer? _warmUpAudioPlayer;

    [Authored]
    private SceneObject? _burntGroundEffect;

    [Authored]
    private SyncBoolVarComponent _syncEffects = null!;

    private readonly List<AbstractMissile> _missiles = [];
    private bool _hasRisen;

    protected override void OnWake()
    {
        base.OnWake();
        Object.GetAll(_missiles, Search.Below, true);
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    public void Launch(float delay, float warmUpTime) => Run(LaunchRoutine(delay, warmUpTime));

    private IEnumerator<Wait> LaunchRoutine(float delay, float warmUpTime)
    {
        yield return Wait.Seconds(delay);
        _syncEffects.SetValue(WarmUp, true);
        yield return Wait.Seconds(warmUpTime);
        _syncEffects.SetValue(WarmUp, false);
        _syncEffects.SetValue(Launched, true);
        foreach (AbstractMissile missile in _missiles)
            if (missile.Exists())
                missile.Explode();
    }

    protected internal override void OnUpdateEvent()
    {
        bool isWarm = _syncEffects.GetValue(WarmUp),
            isLaunched = _syncEffects.GetValue(Launched);
        if (_warmUpEffect.Exists())
        {
            _warmUpEffect.Emits = isWarm;
            if (isWarm && !_warmUpEffect.IsPlaying)
            {
                _warmUpEffect.Play();
                _warmUpAudioPlayer.OrNull()?.Play();
            }
            else if (!isWarm && _warmUpEffect.IsPlaying)
            {
                _warmUpEffect.Stop();
                _warmUpAudioPlayer.OrNull()?.Stop();
            }
        }
        if (_burntGroundEffect.Exists())
            _burntGroundEffect.IsActive = isLaunched;
        if (!isLaunched || _hasRisen)
            return;
        _hasRisen = true;
        _launchAnimation.OrNull()?.Play();
    }
}
