namespace Game.UI;

/// <summary>Sets the aiming sensitivity.</summary>
public sealed class SensitivityScreenTab : LegacyViewTab
{
    [Authored]
    private Button _confirmButton = null!;

    [Authored]
    private Button _resetButton = null!;

    [Authored]
    private Slider _sensitivitySlider = null!;

    public override void MandatoryInit()
    {
        _confirmButton.Clicked.Add(SaveSensitivity);
        _resetButton.Clicked.Add(() =>
            _sensitivitySlider.Value = LocalSettings.Instance.Sensitivity = LocalSettings.DEFAULT_SENSITIVITY
        );
    }

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        _sensitivitySlider.Value = LocalSettings.Instance.Sensitivity;
    }

    public void SaveSensitivity()
    {
        LocalSettings.Instance.Sensitivity = _sensitivitySlider.Value;
        UIManager.Instance.ActivateOptionsScreen(0);
    }
}
