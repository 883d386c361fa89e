using KNet;

namespace Game;

/// <summary>
/// Shows on a weapon's model that the next shot is ready: hides an object for a while after each shot.
/// </summary>
public sealed class AbilityWeaponCountIndicator : FastBehaviour
{
    [Authored]
    private SceneObject _indicator = null!;

    /// <summary>How long the object stays hidden after a shot, in seconds.</summary>
    [Authored]
    private float _showDelay = 2.5f;

    /// <summary>The weapon that this model belongs to; set by the weapon.</summary>
    public AbstractWeapon? Weapon;

    private int _lastHandledShotTiming;

    protected override void OnWake()
    {
        base.OnWake();
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnLateUpdate);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _indicator.IsActive = true;
    }

    protected internal override void OnLateUpdateEvent()
    {
        if (!Weapon.Exists() || Weapon.LastShotTiming == _lastHandledShotTiming)
            return;
        _lastHandledShotTiming = Weapon.LastShotTiming;
        StopTasks();
        Run(HideForAWhile());
    }

    private IEnumerator<Wait> HideForAWhile()
    {
        _indicator.IsActive = false;
        yield return Wait.Seconds(_showDelay);
        _indicator.IsActive = true;
    }
}
