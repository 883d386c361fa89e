using Preset = Game.GraphicsQualityManager.Preset;

namespace Game;

/// <summary>Only there with better graphics.</summary>
public sealed class ObjectDisablerBasedOnGraphics : Component
{
    [Authored]
    public Preset disableOnThisAndLower;

    protected override void OnStart()
    {
        if (GraphicsQualityManager.GetCurrentQualityPreset() <= disableOnThisAndLower)
            Object.IsActive = false;
    }
}
