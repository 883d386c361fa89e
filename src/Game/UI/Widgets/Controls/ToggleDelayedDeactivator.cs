namespace Game.UI;

/// <summary>Switches its toggle off again after a delay, during which it can't be clicked.</summary>
public sealed class ToggleDelayedDeactivator : Component
{
    [Authored]
    private float _delay = 1;

    private Toggle _toggle = null!;

    protected override void OnWake()
    {
        _toggle = Object.Get<Toggle>()!;
        _toggle.Changed.Add(OnChanged);
    }

    private void OnChanged(bool isOn)
    {
        StopTasks();
        _toggle.IsInteractable = !isOn;
        if (isOn)
            Run(SwitchOff());
    }

    private IEnumerator<Wait> SwitchOff()
    {
        yield return Wait.Seconds(_delay);
        _toggle.IsOn = false;
    }
}
