namespace Game.UI2;

/// <summary>Animates a quest card: it disappears when claimed, or moves up to close a gap.</summary>
public sealed class QuestCardAnimation : Component
{
    private const float Time = 0.25f;

    [Authored]
    private CanvasGroup _canvasGroup = null!;

    /// <summary>Distance between two cards.</summary>
    [Authored]
    private float _step;

    public void ResetAnimation()
    {
        StopTasks();
        Show(Vector2.Zero, 1);
    }

    public void RunHideAnimation(Action ended) => Run(Move(new(0, 60), 0, ended));

    public void RunMoveLeftAnimation() => Run(Move(new(-_step, 0), 1, null));

    private IEnumerator<Wait> Move(Vector2 way, float alpha, Action? ended)
    {
        for (float part = 0; part < 1; part += Clock.RealDelta / Time)
        {
            Show(way * part * part, Ease.Lerp(1, alpha, part));
            yield return Wait.Frame;
        }
        Show(way, alpha);
        ended?.Invoke();
    }

    private void Show(Vector2 place, float alpha)
    {
        Object.Get<UiRect>()!.AnchoredPosition = place;
        _canvasGroup.Alpha = alpha;
    }
}
