/*
 * Starting the component schedules removal after EffectTime. Callers can also schedule it
 * themselves or remove the object immediately.
 */
namespace Game;

/// <summary>Removes its object after some time.</summary>
public sealed class TimeVraper : Component
{
    [Authored]
    public float EffectTime = 0.2f;

    protected override void OnStart() => InitVraper(EffectTime);

    public void InitVraper(float timeLive) => Object.Destroy(timeLive);

    public void DestroyPerkTime() => Object.Destroy();
}
