namespace Game;

/// <summary>Launches several <see cref="CosmeticRocket"/>s at given targets, one after the other.</summary>
public sealed class CosmeticRocketsLauncher : FastBehaviour
{
    [Authored]
    private CosmeticRocket? cosmeticRocketTemplate;

    [Authored]
    private ObjectEffect launchEffect = new();

    [Authored]
    private SceneObject? launchPoint;

    [Authored]
    private SceneObject[] targets = [];

    [Authored]
    private int numRocketsToLaunch = 1;

    // The shortest and the longest time between two launches, in seconds.
    [Authored]
    private float launchIntervalMin = 0.5f,
        launchIntervalMax = 0.8f;

    private float _launchInterval;
    private float _launchTimer;
    private bool _playFx;
    private int _numRocketsLaunched;
    private SceneObject[] _selectedTargets = [];

    protected override void OnWake()
    {
        base.OnWake();
        if (!KNet.NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    /// <summary>Starts to launch rockets, at other targets than the authored ones if some are given.</summary>
    public void Play(SceneObject[]? targetsOverride = null)
    {
        targets = targetsOverride ?? targets;
        if (!cosmeticRocketTemplate.Exists())
        {
            Logger.LogError($"Cosmetic Rockets Launcher {Object.Name} has no cosmetic rocket template!");
            return;
        }
        if (targets.Length == 0)
        {
            Logger.LogError("Cosmetic Rockets Launcher has no targets set!");
            return;
        }
        _launchTimer = _numRocketsLaunched = 0;
        _playFx = true;
        _selectedTargets = RandomUtils.Shuffle(targets);
        PrepareToLaunchNextOne();
    }

    public void PrepareToLaunchNextOne() =>
        _launchInterval = RandomUtils.Next(launchIntervalMin, launchIntervalMax);

    protected internal override void OnUpdateEvent()
    {
        if (_playFx && (_launchTimer += deltaTime) >= _launchInterval)
            LaunchRocket();
    }

    /// <summary>
    /// Launches the next rocket. If its target no longer exists, the launch is skipped, but still counted.
    /// </summary>
    public void LaunchRocket()
    {
        _launchTimer = 0;
        SceneObject target = _selectedTargets[_numRocketsLaunched % _selectedTargets.Length];
        if (target.Exists())
        {
            cosmeticRocketTemplate!
                .Clone()
                .Launch((launchPoint.OrNull() ?? Object).Position, target.Position);
            launchEffect.Play(Object);
        }
        if (++_numRocketsLaunched >= numRocketsToLaunch)
            _playFx = false;
        else
            PrepareToLaunchNextOne();
    }
}
