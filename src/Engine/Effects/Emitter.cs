using System.Numerics;

namespace Engine;

/// <summary>A particle system. Particles are only visual.</summary>
public sealed class Emitter : Component
{
    // A separate generator, so that effects don't change the random numbers of the game rules.
    private static readonly Rng Chance = new(ChanceSeed);
    private const uint ChanceSeed = 7;

    static Emitter() => App.Resetting += () => Chance.Seed(ChanceSeed);

    private Particle[] _particles = [];
    private int _count;
    private float _time;
    private float _owed;
    private bool _isPaused;

    [Authored]
    public EmitterSettings Settings { get; set; } = new();

    /// <summary>Whether it emits particles while playing.</summary>
    [Authored]
    public bool Emits { get; set; } = true;

    [Authored]
    public float Speed { get; set; } = 1;

    /// <summary>Plays automatically when the object is activated.</summary>
    [Authored]
    public bool PlaysAtOnce { get; set; } = true;

    /// <summary>False hides the particles, which live on meanwhile.</summary>
    public bool IsShown { get; set; } = true;

    public bool IsPlaying { get; private set; }

    /// <summary>Whether there are particles or more will be emitted, here or on descendants.</summary>
    public bool IsAlive => IsAliveBelow(Object);

    /// <summary>All living particles; they can be modified.</summary>
    public Span<Particle> Particles => _particles.AsSpan(0, _count);

    private bool HasMoreToEmit => IsPlaying && Emits && (Settings.Loops || _time < Settings.Length);

    /// <summary>Starts, or resumes after a pause.</summary>
    public void Play(bool children = true) => Each(children, static emitter =>
        {
            if (!emitter.IsPlaying && !emitter._isPaused)
                emitter._time = emitter._owed = 0;
            emitter.IsPlaying = true;
            emitter._isPaused = false;
        });

    /// <summary>Freezes all particles.</summary>
    public void Pause(bool children = true) => Each(children, static emitter =>
        {
            emitter.IsPlaying = false;
            emitter._isPaused = true;
        });

    /// <summary>Stops emitting. Existing particles live on unless cleared.</summary>
    public void Stop(bool children = true, bool clear = false)
    {
        Each(children, static emitter => emitter.IsPlaying = emitter._isPaused = false);
        if (clear)
            Each(children, static emitter => emitter._count = 0);
    }

    /// <summary>
    /// Emits particles immediately, even if stopped, optionally at another position and with another velocity than
    /// those of the settings.
    /// </summary>
    public void Emit(int count, Vector3? at = null, Vector3? velocity = null, uint seed = 0)
    {
        EmitterSettings s = Settings;
        // Grows on demand: most effects are short-lived and have few particles.
        int needed = Math.Min(_count + count, s.Most);
        if (needed > _particles.Length)
            Array.Resize(ref _particles, Math.Min(Math.Max(needed, 2 * _particles.Length), s.Most));
        Quaternion rotation = s.IsLocal ? Quaternion.Identity : Object.Rotation;
        float scale = s.IsScaled && !s.IsLocal ? Object.WorldScale.X : 1;
        Vector3 centre =
            at is { } place ? (s.IsLocal ? Object.ToLocal(place) : place)
            : s.IsLocal ? Vector3.Zero
            : Object.Position;
        for (; count > 0 && _count < s.Most; count--)
        {
            Vector3 way = s.IsFlat ? LevelDirection() : Chance.Direction();
            _particles[_count++] = new Particle
            {
                Position =
                    centre + way * (scale * s.Radius * MathF.Pow(Chance.Value, s.IsFlat ? 1 / 2f : 1 / 3f)),
                Velocity = velocity
                    ?? way * (scale * Between(s.Outward))
                        + scale
                            * Vector3.Transform(
                                new Vector3(
                                    Chance.Range(s.SpeedMin.X, s.SpeedMax.X),
                                    Chance.Range(s.SpeedMin.Y, s.SpeedMax.Y),
                                    Chance.Range(s.SpeedMin.Z, s.SpeedMax.Z)
                                ),
                                rotation
                            ),
                Life = MathF.Max(Between(s.Life), 0.001f),
                Size = scale * Between(s.Size),
                Angle = Between(s.Angle),
                Spin = Between(s.Spin),
                Color = s.StartColor.Choose(
                    s.Length > 0 ? Math.Clamp(_time / s.Length, 0, 1) : 0,
                    Chance.Value
                ),
                Seed = seed,
            };
            if (s.Ground != 0 && !LayDown(ref _particles[_count - 1]))
                _count--;
        }
    }

    /// <summary>False unless there is level ground below the whole particle.</summary>
    private bool LayDown(ref Particle particle)
    {
        const float step = 0.3f,
            deepest = 4,
            lift = 0.03f;
        Vector3 place = Settings.IsLocal ? Object.ToWorld(particle.Position) : particle.Position;
        if (!FindGround(place, deepest, out Hit ground))
            return false;
        foreach (
            Vector3 side in (ReadOnlySpan<Vector3>)
                [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ]
        )
            if (!FindGround(ground.Point + side * (particle.Size / 2), step, out _))
                return false;
        place.Y = ground.Point.Y + lift;
        particle.Position = Settings.IsLocal ? Object.ToLocal(place) : place;
        return true;

        bool FindGround(Vector3 at, float depth, out Hit hit) =>
            Physics.Ray(
                at + Vector3.UnitY * step,
                -Vector3.UnitY,
                step + depth,
                Settings.Ground,
                false,
                out hit
            );
    }

    /// <summary>Advances by some seconds of game time at once.</summary>
    public void Advance(float seconds)
    {
        if (_isPaused)
            return;
        seconds *= Speed;
        MoveOn(seconds, App.Desktop != null);
        if (IsPlaying)
            EmitDue(seconds);
    }

    protected override void OnEnabled()
    {
        Engine.Particles.Add(this);
        if (PlaysAtOnce)
            Play(false);
    }

    protected override void OnDisabled()
    {
        Engine.Particles.Remove(this);
        if (Object.IsActiveInTree)
            return;
        IsPlaying = _isPaused = false;
        _count = 0;
    }

    /// <summary>Without a window only the lifetimes advance; positions matter only for rendering.</summary>
    private void MoveOn(float seconds, bool isSeen)
    {
        float keeps = MathF.Max(0, 1 - Settings.Drag * seconds);
        Vector3 fall = new(0, -Settings.Gravity * seconds, 0);
        for (int i = 0; i < _count; )
        {
            ref Particle p = ref _particles[i];
            p.Age += seconds;
            if (p.Age >= p.Life)
            {
                p = _particles[--_count];
                continue;
            }
            if (isSeen)
            {
                p.Velocity = p.Velocity * keeps + fall;
                p.Position += p.Velocity * seconds;
                p.Angle += p.Spin * seconds;
            }
            i++;
        }
    }

    private void EmitDue(float seconds)
    {
        EmitterSettings s = Settings;
        // A short loop can repeat several times within one frame.
        for (int rounds = 0; seconds > 0 && rounds < 20; rounds++)
        {
            float left = s.Length - _time;
            if (left <= 0)
            {
                if (!s.Loops || s.Length <= 0)
                    break;
                _time = 0;
                left = s.Length;
            }
            float part = MathF.Min(seconds, left);
            (float from, float to) = (_time, _time + part);
            _time = to;
            seconds -= part;
            if (!Emits)
                continue;
            foreach (Burst burst in s.Bursts)
            {
                if (burst.At < to && (burst.At >= from))
                    Emit(burst.Count);
            }
            _owed += s.Rate * part;
            int whole = (int)_owed;
            _owed -= whole;
            Emit(whole);
        }
        if (!s.Loops && _time >= s.Length && _count == 0)
            IsPlaying = false;
    }

    private static Vector3 LevelDirection()
    {
        (float x, float z) = Trig.SinCos(Chance.Value * MathF.Tau);
        return new(x, 0, z);
    }

    private static float Between(Vector2 limits) => Chance.Range(limits.X, limits.Y);

    private void Each(bool children, Action<Emitter> act)
    {
        if (children)
            EachBelow(Object, act);
        else
            act(this);
    }

    private static void EachBelow(SceneObject o, Action<Emitter> act)
    {
        IReadOnlyList<Component> components = o.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is Emitter emitter)
                act(emitter);
        }
        for (int i = 0; i < o.Children.Count; i++)
            EachBelow(o.Children[i], act);
    }

    private static bool IsAliveBelow(SceneObject o)
    {
        if (!o.IsActiveInTree)
            return false;
        IReadOnlyList<Component> components = o.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is Emitter emitter && (emitter._count > 0 || emitter.HasMoreToEmit))
                return true;
        }
        for (int i = 0; i < o.Children.Count; i++)
        {
            if (IsAliveBelow(o.Children[i]))
                return true;
        }
        return false;
    }
}
