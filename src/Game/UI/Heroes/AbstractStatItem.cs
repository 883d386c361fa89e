namespace Game.UI2;

/// <summary>A value that counts up to its new value, and the difference beside it that counts down.</summary>
public abstract class AbstractStatItem : Component
{
    private const float Pause = 1;
    private const float Tick = 0.01f;

    public virtual void PlayAddValueAnimation(Text text, float delta)
    {
        float left = delta;
        DelaySeconds(Tick, () =>
        {
            left -= delta < 0 ? -1 : 1;
            bool isDone = delta < 0 ? left >= 0 : left <= 0;
            text.Value = isDone ? "" : left.ToString("G7", TextsManager.Culture);
            return !isDone;
        });
    }

    public virtual void PlayValueAnimation(Text text, float delta, float value)
    {
        int now = (int)value;
        DelaySeconds(Tick, () =>
        {
            now += delta > 0 ? 1 : -1;
            bool isDone = delta > 0 ? value + delta <= now : value + delta >= now;
            if (isDone)
                OnCounted();
            else
                text.Value = now.ToString(TextsManager.Culture);
            return !isDone;
        });
    }

    /// <summary>Called when the value has reached its target, which may be fractional.</summary>
    protected abstract void OnCounted();

    /// <summary>After a pause, calls the action at an interval until it returns false.</summary>
    public void DelaySeconds(float delay, Func<bool> action)
    {
        Run(Count());

        IEnumerator<Wait> Count()
        {
            yield return Wait.Seconds(Pause);
            do yield return Wait.Seconds(delay);
            while (action());
        }
    }
}
