namespace Game.UI;

/// <summary>Pop-ups grow and shrink in real time: the game may stand still behind them.</summary>
internal static class PopupScale
{
    private const float Nothing = 0.0001f;

    public static void Hide(SceneObject body) => body.LocalScale = new(Nothing);

    public static IEnumerator<Wait> Blend(SceneObject body, Curve curve, float duration, bool isShown)
    {
        for (float time = 0; time < duration; )
        {
            time = Math.Min(time + Clock.RealDelta, duration);
            float part = time / duration;
            body.LocalScale = new(curve.Evaluate(isShown ? part : 1 - part) + Nothing);
            yield return Wait.Frame;
        }
        body.LocalScale = isShown ? Vector3.One : new(Nothing);
    }
}
