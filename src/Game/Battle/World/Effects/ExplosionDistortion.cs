/*
 * AddExplostion passes a world position to the current instance, which puts it into a free slot
 * and enables the effect. OnLateFrame advances the timers, frees the slots of finished waves and
 * disables the effect when none is left. OnImage packs the running waves together and hands their
 * positions, times and strengths to the shader. The slots in _explosions are the state that these
 * steps share.
 */
namespace Game;

/// <summary>Post-processing effect: shock waves in the battle camera's image, at most four at once.</summary>
public sealed class ExplosionDistortion : ImageEffect
{
    private const int MAX_EXPLOSIONS_COUNT = 4;

    private static readonly int[] Positions =
    [
        Material.Id("_position1"),
        Material.Id("_position2"),
        Material.Id("_position3"),
        Material.Id("_position4"),
    ];
    private static readonly int Timer = Material.Id("_timer"),
        Falloff = Material.Id("_colorWafeFalloff"),
        WaveParams = Material.Id("_waveParams");

    /// <summary>
    /// The instance that woke last; AddExplostion reaches the effect through it.
    /// </summary>
    private static ExplosionDistortion? _instance;

    [Authored]
    private string _explosionDistortionShader = "distortion";

    // Fraction of the image height.
    [Authored]
    private float _waveWidth = 0.1f;

    [Authored]
    private float _waveHeight = 0.8f;

    [Authored]
    private float _speed = 1;

    /// <summary>
    /// A wave's timer starts here and ends at _maxTime. With the default values it runs from 0.2 to
    /// 0.9999, about 0.8 seconds at speed 1.
    /// </summary>
    [Authored]
    private float _minTime = 0.2f;

    [Authored]
    private float _maxTime = 0.9999f;

    /// <summary>Maps progress to strength.</summary>
    [Authored]
    private Curve _colorWaveFalloffCurve = Curve.Linear(0, 1, 1, 0);

    /// <summary>
    /// A slot is free while its enabled flag is false, as in a new array.
    /// </summary>
    private readonly Explosion[] _explosions = new Explosion[MAX_EXPLOSIONS_COUNT];
    private Camera _camera = null!;

    /// <summary>
    /// Speed and time limits are copied at the start, so later changes to the settings do not
    /// affect running waves.
    /// </summary>
    private struct Explosion
    {
        public Vector3 position;
        public float timer;
        public bool enabled;
        public float speed;
        public float minTime;
        public float maxTime;
    }

    protected override void OnWake()
    {
        _instance = this;
        _camera = Object.Get<Camera>()!;
        Material = new(_explosionDistortionShader, new(1, 1, 1));
        // Nothing to draw yet; the first explosion switches the effect on.
        IsEnabled = false;
    }

    protected override void OnDestroyed()
    {
        // A newer instance may have taken over, and its reference must survive.
        if (_instance == this)
            _instance = null;
    }

    public static void AddExplostion(Vector3 position)
    {
        if (_instance.Exists())
            _instance.AddExplostionInternal(position);
        else
            Logger.LogWarning("Can't find instance of ExplosionDistortion");
    }

    public void AddExplostionInternal(Vector3 position)
    {
        if (!GraphicsQualityManager.IsPostProcessingEnabled())
            return;
        int free = Array.FindIndex(_explosions, e => !e.enabled);
        // With four waves running, a new one is dropped, not queued.
        if (free < 0)
        {
            Logger.LogWarning(
                "Out of free explosions, max concurrent explosions count: " + MAX_EXPLOSIONS_COUNT
            );
            return;
        }
        _explosions[free] = new()
        {
            position = position,
            timer = _minTime,
            enabled = true,
            speed = _speed,
            minTime = _minTime,
            maxTime = _maxTime,
        };
        IsEnabled = true;
    }

    /// <summary>In the centre of the image.</summary>
    public void GenerateTestExplosion()
    {
        const float depth = 5;
        // Places the wave 5 units along the ray through the middle of the view.
        Ray ray = _camera.FromView(new(0.5f, 0.5f));
        AddExplostionInternal(ray.Origin + ray.Direction * depth);
    }

    /// <summary>Shock waves also expire when nothing is rendered.</summary>
    protected override void OnLateFrame()
    {
        bool any = false;
        foreach (ref Explosion e in _explosions.AsSpan())
        {
            if (!e.enabled)
                continue;
            // The clamp lets the timer end exactly on maxTime, where the next comparison frees the
            // slot.
            e.timer = Math.Clamp(e.timer + Clock.Delta * e.speed, e.minTime, e.maxTime);
            // Stores the new state in the slot and also adds it to any, so one running wave is
            // enough to keep the effect enabled.
            any |= e.enabled = e.timer < e.maxTime;
        }
        IsEnabled = any;
    }

    protected override void OnImage(ImagePasses p)
    {
        int count = 0;
        Vector4 timers = default,
            falloffs = default;
        for (int i = 0; i < MAX_EXPLOSIONS_COUNT; i++)
        {
            // Waves are packed without gaps: if slots 1 and 3 are running, they use shader indexes
            // 0 and 1.
            ref Explosion e = ref _explosions[i];
            if (!e.enabled)
                continue;
            // Position, time and strength of a wave use the same index in the shader's arrays.
            Material.Set(Positions[count], new Vector4(_camera.ToView(e.position), 0));
            timers[count] = e.timer;
            // Equal limits would divide by zero, so a tiny span replaces them. With the defaults,
            // a timer of 0.6 gives a progress of about 0.5, which the default falling curve maps
            // to a strength of about 0.5.
            float span = e.maxTime - e.minTime;
            float progress = Math.Clamp((e.timer - e.minTime) / (span > 0 ? span : 0.0001f), 0, 1);
            falloffs[count] = _colorWaveFalloffCurve.Evaluate(progress);
            count++;
        }
        Material.Set(Timer, timers);
        Material.Set(Falloff, falloffs);
        // The default width of 0.1 and height of 0.8 give (10, 0.8, 0.1, 0). The width must not be
        // 0, because its reciprocal is passed too.
        Material.Set(WaveParams, new Vector4(1 / _waveWidth, _waveHeight, _waveWidth, 0));
        // The last argument follows the number of running waves: 0 for one wave, 3 for four.
        p.Draw(p.Source, p.Target, count - 1);
    }
}
