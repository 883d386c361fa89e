namespace Game.UI.GameScreenComponents;

/// <summary>Each hit that the player takes glows up at the edge of the picture, on the side it came from.</summary>
public sealed class HitEdgeEffect : GameScreenComponent
{
    /// <summary>The glow; its parent is as large as the picture.</summary>
    [Authored]
    private UiRect _glow = null!;

    [Authored]
    private CanvasGroup _group = null!;

    /// <summary>Seconds until it is gone.</summary>
    [Authored]
    private float _fadeTime = 0.6f;

    private Character? _target;
    private int _lastHit;

    public override void Init() => _group.Alpha = 0;

    public override void OnScreenEnable(Character? target) => _group.Alpha = 0;

    public override void OnGameOver() => _group.Alpha = 0;

    public override void UpdateComponent(Character? target, bool immediately)
    {
        _group.Alpha = MathF.Max(0, _group.Alpha - Clock.Delta / _fadeTime);
        if (!target.Exists())
            return;
        Health health = target.Health;
        bool isNew = target == _target && health.DealtDamageTiming > _lastHit;
        (_target, _lastHit) = (target, health.DealtDamageTiming);
        if (
            !isNew
            || health.IsDead
            || health.ImpactDealer.character.OrNull() is not { } dealer
            || dealer == target
            || BattleCamera is not { } camera
        )
            return;
        Vector3 way = camera.ToView(dealer.Object.Position) - camera.ToView(target.Object.Position);
        float most = MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y));
        if (most <= 0)
            return;
        Vector2 size = _glow.Object.Parent!.Get<UiRect>()!.Rect.Size;
        _glow.AnchoredPosition = size * new Vector2(way.X, way.Y) / (2 * most);
        _group.Alpha = 1;
    }
}
