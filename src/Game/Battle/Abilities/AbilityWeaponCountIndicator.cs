using KNet;

namespace Game;

/// <summary>Shows on a weapon that there is another shot; hides for a while after each.</summary>
public sealed class AbilityWeaponCountIndicator : FastBehaviour
{
    [Authored]
    private SceneObject _indicator = null!;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _showDelay = 2.5f;

    /// <summary>Set by the weapon whose model carries this.</summary>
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
