namespace Game.UI;

/// <summary>For what moves on while the game stands still behind it.</summary>
internal static class RealTime
{
    /// <summary>Tells each frame how much of some seconds has passed, at last 1.</summary>
    public static IEnumerator<Wait> Pass(float seconds, Action<float> look)
    {
        for (float time = 0; time < seconds; )
        {
            time = Math.Min(time + Clock.RealDelta, seconds);
            look(time / seconds);
            yield return Wait.Frame;
        }
    }
}
