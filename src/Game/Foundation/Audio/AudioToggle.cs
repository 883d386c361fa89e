namespace Utils;

/// <summary>
/// Plays a sound when the toggle on its object is turned on, not when it is turned off. It is silent on hidden screens,
/// which set their toggles in advance.
/// </summary>
public sealed class AudioToggle : Component
{
    protected override void OnWake()
    {
        Toggle? toggle = Object.Get<Toggle>();
        AudioClipPlayer? player = Object.Get<AudioClipPlayer>();
        if (!toggle.Exists() || !player.Exists())
            return;
        bool wasOn = toggle.IsOn;
        toggle.Changed.Add(isOn =>
        {
            if (isOn && !wasOn && Object.GetAbove<Canvas>() is not { IsEnabled: false })
                player.Play();
            wasOn = isOn;
        });
    }
}
