namespace Game.UI;

/// <summary>Pop-ups grow and shrink in real time: the game may stand still behind them.</summary>
internal static class PopupScale
{
    private const float Nothing = 0.0001f;

    public static void Hide(SceneObject body) => body.LocalScale = new(Nothing);

    /// <summary>Tells each frame how much of a time has passed, at last 1.</summary>
    public static IEnumerator<Wait> Pass(float duration, Action<float> look)
    {
        for (float time = 0; time < duration; )
        {
            time = Math.Min(time + Clock.RealDelta, duration);
            look(time / duration);
            yield return Wait.Frame;
        }
    }

    public static IEnumerator<Wait> Blend(SceneObject body, Curve curve, float duration, bool isShown)
    {
        yield return Wait.For(
            Pass(duration, part => body.LocalScale = new(curve.Evaluate(isShown ? part : 1 - part) + Nothing))
        );
        body.LocalScale = isShown ? Vector3.One : new(Nothing);
    }
}
