/*
 * Maps the stored sensitivity from the range Least to Most onto a slider in percent, and back on
 * release: 1.55 is shown as 50.
 */
namespace Game.UI2;

/// <summary>Mouse sensitivity of the camera.</summary>
public sealed class SettingsScreenCameraSettingsTab : UiTab
{
    private const float Least = 0.1f;
    private const float Most = 3;

    [Authored]
    private ShardSlider _sensitivity = null!;

    public override void UpdateTabData()
    {
        // Without clearing, each update of the tab would add one more saving handler.
        _sensitivity.Released.Clear();
        _sensitivity.value = Math.Clamp(
            (LocalSettings.Instance.Sensitivity - Least) / (Most - Least) * 100,
            0,
            100
        );
        _sensitivity.Released.Add(value =>
            LocalSettings.Instance.Sensitivity = Ease.Lerp(Least, Most, value / 100)
        );
    }
}
