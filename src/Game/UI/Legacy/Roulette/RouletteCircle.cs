using State = Game.Meta.MatchDoneEvent.RouletteResultState;

namespace Game.UI;

/// <summary>A spinning circle with a pointer. The result is determined beforehand; this only animates it.</summary>
public sealed class RouletteCircle : Component
{
    /// <summary>Fractions of the total angle: acceleration, constant speed, deceleration.</summary>
    private const float StartShare = 0.2f,
        FreeShare = 0.3f,
        BrakeShare = 0.5f;

    /// <summary>Its fill is the chance to win.</summary>
    [Authored]
    private Image _image = null!;

    [Authored]
    private Image _leftDeltaChanceCircle = null!;

    [Authored]
    private Image _rightDeltaChanceCircle = null!;

    [Authored]
    private AudioClipPlayer? _rouletteRollPlayer;

    [Authored]
    private AudioClipPlayer? _rouletteIgnorePlayer;

    [Authored]
    private AudioClipPlayer? _rouletteChanceChangedPlayer;

    [Authored]
    private bool _clockwise = true;

    [Authored]
    private int _loops = 3;

    /// <summary>Minimum distance in degrees between a winning pointer and the sector's edge.</summary>
    [Authored]
    private float _safeBorders = 4;

    [Authored]
    private float _accelerationTime = 0.6f;

    [Authored]
    private float _breakingTime = 2;

    [Authored]
    private float _deltaChanceTime = 0.6f;

    [Authored]
    private float _deltaChanceDisappearingTime = 0.4f;

    [Authored]
    private float _deltaChanceDelay = 0.2f;

    [Authored]
    private Color _chanceDeltaColor = Color.White;

    [Authored]
    private Color _premiumChanceDeltaColor = Color.White;

    [Authored]
    private float _startAngle = 180;

    // How a change of the chance grows, and how its arcs disappear.
    [Authored]
    private Curve _deltaChanceCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private Curve _deltaDisappearingCurve = Curve.Linear(0, 0, 1, 1);

    private float _chance,
        _chanceDelta,
        _premiumChanceDelta,
        _angle;
    private State _state;

    public event Action? onDone;
    public event Action? onBonusChance;
    public event Action? onIgnoreDone;
    public event Action<float>? onChanceChanged;

    public float DeltaChanceTime => _deltaChanceTime;

    /// <summary>From 0 to 1.</summary>
    public float Chance
    {
        get => _chance;
        set
        {
            _chance = value;
            onChanceChanged?.Invoke(value);
        }
    }

    private bool IsWon => _state == State.Success;

    /// <param name="finalChance">The chance after all changes. The circle starts with the chance before them.</param>
    public void Init(float finalChance, float chanceDelta, float premiumChanceDelta, State state, Color color)
    {
        StopTasks();
        (_chanceDelta, _premiumChanceDelta, _state, _angle) = (chanceDelta, premiumChanceDelta, state, 0);
        Chance = finalChance - chanceDelta - (IsWon ? 0 : premiumChanceDelta);
        _image.Color = color;
        UpdateAngle(_startAngle, _chance);
        SetChanceDelta(0);
    }

    public void Reset() => StopTasks();

    public void StartRotation(float delay)
    {
        StopTasks();
        if (_state != State.Ignore)
            Run(Spin(delay));
        else if (_chanceDelta != 0 || _premiumChanceDelta != 0)
            Run(ChangeChance(_chanceDelta, _startAngle, _chanceDeltaColor, delay, true, true));
        else
            onIgnoreDone?.Invoke();
    }

    public void ShowChangeChance() =>
        Run(ChangeChance(_chanceDelta, _angle, _chanceDeltaColor, 0, false, true));

    private void UpdateAngle(float angle, float chance)
    {
        _image.Object.LocalAngles = new(0, 0, chance * 180 - AngleUtils.Normalize360(angle));
        _image.FillAmount = chance;
    }

    private void SetChanceDelta(float delta)
    {
        if (delta >= 0)
            _leftDeltaChanceCircle.FillAmount = _rightDeltaChanceCircle.FillAmount = delta / 2;
    }

    /// <summary>The arcs start at the edges of the original sector and keep their position when it grows.</summary>
    private void UpdateDeltaChanceAngle(float chance, float delta)
    {
        _leftDeltaChanceCircle.Object.LocalAngles = new(0, 0, -180 * delta);
        _rightDeltaChanceCircle.Object.LocalAngles = new(0, 0, -180 * (2 * chance + delta));
    }

    /// <summary>The angle to stop at. The winning sector is centred on 0 degrees.</summary>
    public static float GetTargetAngle(float totalSectorAngle, float safeBorders, bool isLucky)
    {
        float half = totalSectorAngle / 2,
            // Ensures a winning angle even in a narrow sector.
            safe = Math.Min(safeBorders, half * 0.9f);
        if (!isLucky)
            return RandomUtils.Next(half, 360 - half);
        return RandomUtils.NextBool()
            ? RandomUtils.Next(0, half - safe)
            : RandomUtils.Next(360 - half + safe, 360f);
    }

    private IEnumerator<Wait> Spin(float delay)
    {
        float chance = _chance,
            way = GetTargetAngle(chance * 360, _safeBorders, IsWon) + _loops * 360 - _startAngle,
            startSpeed = 2 * StartShare * way / _accelerationTime,
            brakeSpeed = 2 * BrakeShare * way / _breakingTime,
            freeTime = 2 * FreeShare * way / (startSpeed + brakeSpeed);
        yield return Wait.Seconds(delay);
        _rouletteRollPlayer.OrNull()?.Play();
        _angle = _startAngle;
        // A certain win needs no spin.
        if (chance < 1)
        {
            yield return Wait.For(Turn(0, startSpeed, _accelerationTime, chance));
            yield return Wait.For(Turn(startSpeed, brakeSpeed, freeTime, chance));
            yield return Wait.For(Turn(brakeSpeed, 0, _breakingTime, chance));
        }
        onDone?.Invoke();
    }

    private IEnumerator<Wait> Turn(float fromSpeed, float toSpeed, float seconds, float chance)
    {
        float start = _angle,
            pull = (toSpeed - fromSpeed) / seconds;
        for (float time = 0; time < seconds; )
        {
            yield return Wait.Frame;
            time = Math.Min(time + Clock.Delta, seconds);
            _angle = start + (_clockwise ? -1 : 1) * (fromSpeed * time + pull * time * time / 2);
            UpdateAngle(_angle, chance);
        }
    }

    private IEnumerator<Wait> ChangeChance(
        float delta,
        float angle,
        Color color,
        float delay,
        bool isIgnored,
        bool hasBonus
    )
    {
        float chance = _chance;
        yield return Wait.Seconds(delay + _deltaChanceDelay);
        if (isIgnored)
        {
            _rouletteIgnorePlayer.OrNull()?.Play();
            onIgnoreDone?.Invoke();
        }
        _rouletteChanceChangedPlayer.OrNull()?.Play();
        _leftDeltaChanceCircle.Color = _rightDeltaChanceCircle.Color = color;
        UpdateDeltaChanceAngle(chance, 0);
        float from = AngleUtils.Normalize360(angle),
            to = from > 0 ? _startAngle : _startAngle - 360;
        for (float time = 0; time < _deltaChanceTime; )
        {
            yield return Wait.Frame;
            time = Math.Min(time + Clock.Delta, _deltaChanceTime);
            float part = Math.Clamp(_deltaChanceCurve.Evaluate(time / _deltaChanceTime), 0, 1);
            if (IsWon)
                UpdateAngle(from + (to - from) * part, chance + delta * part);
            else
                SetChanceDelta(delta * part);
            Chance = chance + delta * part;
        }
        UpdateAngle(IsWon ? _startAngle : angle, chance + delta);
        UpdateDeltaChanceAngle(chance, delta);
        for (float time = 0; time < _deltaChanceDisappearingTime; time += Clock.Delta)
        {
            _leftDeltaChanceCircle.Color = _rightDeltaChanceCircle.Color = color.WithAlpha(
                color.A
                    * (
                        1
                        - Math.Clamp(
                            _deltaDisappearingCurve.Evaluate(time / _deltaChanceDisappearingTime),
                            0,
                            1
                        )
                    )
            );
            yield return Wait.Frame;
        }
        SetChanceDelta(0);
        _rouletteChanceChangedPlayer.OrNull()?.Stop();
        if (IsWon || !hasBonus)
            yield break;
        onBonusChance?.Invoke();
        Run(ChangeChance(_premiumChanceDelta, angle, _premiumChanceDeltaColor, 0, false, false));
    }
}
