namespace Game.UI;

/// <summary>A burst of small stars from the centre of the rectangle. The fastest ones reach its edge.</summary>
public sealed class Sparks : Shape
{
    private readonly record struct Spark(Vector2 Way, float Size, float Life, float Spin);

    [Authored]
    private int _count = 24;

    /// <summary>Maximum lifetime in seconds.</summary>
    [Authored]
    private float _life = 0.9f;

    [Authored]
    private float _size = 14;

    /// <summary>How far a star has fallen at the end of its life.</summary>
    [Authored]
    private float _fall = 60;

    [Authored]
    private bool _playsWhenShown;

    private readonly List<Spark> _sparks = [];
    private float _age;

    protected override void OnWake() => IsTarget = false;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _sparks.Clear();
        Changed();
        if (_playsWhenShown)
            Play();
    }

    public void Play()
    {
        _age = 0;
        _sparks.Clear();
        for (int i = 0; i < _count; i++)
        {
            (float sin, float cos) = Trig.SinCos((i + Rng.Effects.Value) * MathF.Tau / _count);
            _sparks.Add(
                new(
                    Way: new Vector2(cos, sin) * Rng.Effects.Range(0.45f, 1),
                    Size: _size * Rng.Effects.Range(0.5f, 1),
                    Life: _life * Rng.Effects.Range(0.6f, 1),
                    Spin: Rng.Effects.Range(-4f, 4)
                )
            );
        }
    }

    protected override void OnFrame()
    {
        if (_sparks.Count == 0)
            return;
        _age += Clock.Delta;
        if (_age >= _life)
            _sparks.Clear();
        Changed();
    }

    protected override void Build(ShapeMesh m)
    {
        Rect room = Rect.Rect;
        foreach (Spark spark in _sparks)
        {
            float left = 1 - _age / spark.Life;
            if (left <= 0)
                continue;
            Vector2 place = room.Center + spark.Way * room.Size / 2 * (1 - left * left * left);
            place.Y -= _fall * (1 - left) * (1 - left);
            (float sin, float cos) = Trig.SinCos(spark.Spin * _age);
            Vector2 along = new Vector2(cos, sin) * spark.Size * MathF.Sqrt(left),
                across = new(-along.Y, along.X);
            m.AddQuad(place + along, place + across / 3, place - along, place - across / 3, Color.White);
            m.AddQuad(place + across, place + along / 3, place - across, place - along / 3, Color.White);
        }
    }
}
