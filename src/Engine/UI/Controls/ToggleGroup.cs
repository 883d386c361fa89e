namespace Engine;

/// <summary>Toggles of which at most one is on (radio buttons).</summary>
public class ToggleGroup : Component
{
    private readonly List<Toggle> _toggles = [];

    /// <summary>Whether clicking the active toggle switches it off.</summary>
    [Authored]
    public bool AllowsNone { get; set; }

    internal void Join(Toggle toggle)
    {
        _toggles.RemoveAll(t => !t.Exists());
        if (!_toggles.Contains(toggle))
            _toggles.Add(toggle);
    }

    internal void Leave(Toggle toggle) => _toggles.Remove(toggle);

    internal void SwitchOffOthers(Toggle on)
    {
        for (int i = _toggles.Count - 1; i >= 0; i--)
        {
            if (
                i < _toggles.Count
                && _toggles[i] != on
                && _toggles[i].Exists()
                && _toggles[i].Object.IsInScene
            )
                _toggles[i].IsOn = false;
        }
    }
}
