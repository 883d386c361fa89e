namespace Game.UI.GameScreenComponents;

/// <summary>An arc beside the hero points at whoever has just hit him, seen or not.</summary>
public sealed class HitDirection : GameScreenComponent
{
    /// <summary>Stands on the hero and points up; its parent is as large as the picture.</summary>
    [Authored]
    private UiRect _mark = null!;

    [Authored]
    private CanvasGroup _group = null!;

    /// <summary>Seconds until it is gone; it fades in the second half.</summary>
    [Authored]
    private float _showTime = 1;

    private Character? _target;
    private Character? _dealer;
    private int _lastHit;
    private float _timeLeft;

    public override void OnScreenEnable(Character? target) => _group.Alpha = _timeLeft = 0;

    public override void OnGameOver() => _group.Alpha = _timeLeft = 0;

    public override void UpdateComponent(Character? target, bool immediately)
    {
        _timeLeft -= Clock.Delta;
        _group.Alpha = 0;
        if (!target.Exists())
            return;
        Listen(target);
        if (_timeLeft <= 0 || !_dealer.Exists() || BattleCamera is not { } camera)
            return;
        Vector3 hero = target.Object.Position + Vector3.UnitY,
            way = (_dealer.Object.Position - target.Object.Position) with { Y = 0 };
        if (way == Vector3.Zero)
            return;
        // A step towards him tells the way: he himself may be behind the camera.
        Vector2 size = _mark.Object.Parent!.Get<UiRect>()!.Rect.Size,
            from = camera.ToView(hero).AsVector2(),
            step = size * (camera.ToView(hero + Vector3.Normalize(way)).AsVector2() - from);
        _mark.AnchoredPosition = size * (from - new Vector2(0.5f));
        _mark.Object.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(-step.X, step.Y)));
        _group.Alpha = MathF.Min(1, 2 * _timeLeft / _showTime);
    }

    private void Listen(Character target)
    {
        Health health = target.Health;
        if (target != _target)
            _timeLeft = 0;
        else if (
            health.DealtDamageTiming > _lastHit
            && health.ImpactDealer.character.OrNull() is { } dealer
            && dealer != target
        )
            (_dealer, _timeLeft) = (dealer, _showTime);
        (_target, _lastHit) = (target, health.DealtDamageTiming);
    }
}
