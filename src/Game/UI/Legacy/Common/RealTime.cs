namespace Game.UI;

/// <summary>Animations that continue while the game is paused.</summary>
internal static class RealTime
{
    /// <summary>Calls back each frame with the elapsed fraction of the duration, ending with 1.</summary>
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
