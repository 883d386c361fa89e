/*
 * Callers leave their wishes under an id through SetParams, and each update moves the camera's
 * effect towards the sum of them. A request lasts until the same id is overwritten or
 * OnScreenEnable clears them all, so a caller ends its part by sending zeros.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>Combines the requests of all components for blur, desaturation and fading of the battle's image.</summary>
public sealed class GameCameraPostEffectControl : GameScreenComponent
{
    private const float Smallest = 0.001f;

    public record struct Params(float blur, float desaturate, float fade);

    // Maximum change per second.
    [Authored]
    private float _blurSpeed = 1;

    [Authored]
    private float _desaturateSpeed = 1;

    [Authored]
    private float _fadeSpeed = 1;

    private readonly Dictionary<int, Params> _params = [];
    /// <summary>
    /// Looked up when first needed and dropped after the battle, so that the next battle finds its
    /// own camera's effect.
    /// </summary>
    private UberOldMonitor? _posteffect;

    public override void OnScreenEnable(Character? target)
    {
        _params.Clear();
        UpdateComponent(target, true);
    }

    public override void OnBattleLeft() => _posteffect = null;

    public void SetParams(int id, float blur, float desaturate, float fade) =>
        _params[id] = new(blur, desaturate, fade);

    public override void UpdateComponent(Character? target, bool immediately)
    {
        if (!_posteffect.Exists())
            _posteffect = BattleCamera?.Object.Get<UberOldMonitor>();
        if (_posteffect is not { } effect)
            return;
        Params goal = default;
        foreach (Params asked in _params.Values)
            goal = new(goal.blur + asked.blur, goal.desaturate + asked.desaturate, goal.fade + asked.fade);
        // An infinite step reaches the goal in one call. The speeds must be above 0, because 0
        // times infinity is not a number.
        float time = immediately ? float.PositiveInfinity : Clock.Delta;
        effect.blurForce = Move(effect.blurForce, goal.blur, _blurSpeed);
        effect.desaturate = Move(effect.desaturate, goal.desaturate, _desaturateSpeed);
        effect.fade = Move(effect.fade, goal.fade, _fadeSpeed);
        // Without any of them, the effect would only copy the image.
        effect.IsActive =
            effect.blurForce > Smallest || effect.desaturate > Smallest || effect.fade > Smallest;

        // Sums can exceed the range: requests of 0.7 and 0.6 add up to 1.3 and are limited to 1.
        float Move(float now, float to, float speed) => Ease.Toward(now, Math.Clamp(to, 0, 1), speed * time);
    }
}
