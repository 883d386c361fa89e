using System.Globalization;

namespace Game.UI2;

/// <summary>A number that counts to its new value, and the change beside it that counts down.</summary>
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
            text.Value = isDone ? "" : left.ToString("G7", CultureInfo.CurrentCulture);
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
                text.Value = now.ToString(CultureInfo.CurrentCulture);
            return !isDone;
        });
    }

    /// <summary>The number has reached its new value, which need not be a whole one.</summary>
    protected abstract void OnCounted();

    /// <summary>After a second, again and again until the action says that it is done.</summary>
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
