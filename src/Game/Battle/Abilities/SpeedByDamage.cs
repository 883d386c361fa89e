namespace Game;

/// <summary>
/// A timer for <see cref="MultBasicSpeedModificator"/>: raises an event when the time is up, and removes itself.
/// </summary>
public sealed class SpeedByDamage : Component
{
    public event Action? DestroyVraper;

    public void InitSpeedByDamage(float timeLive) => Run(Live(timeLive));

    private IEnumerator<Wait> Live(float seconds)
    {
        yield return Wait.Seconds(seconds);
        DestroyPerkTime();
    }

    public void DestroyPerkTime()
    {
        DestroyVraper?.Invoke();
        Object.Destroy();
    }
}
