using Preset = Game.GraphicsQualityManager.Preset;

namespace Game;

/// <summary>Only there up to a level of graphics.</summary>
public sealed class ObjectDisablerBasedOnHighGraphics : Component
{
    [Authored]
    public Preset disableOnThisAndHigher;

    protected override void OnStart()
    {
        if (GraphicsQualityManager.GetCurrentQualityPreset() > disableOnThisAndHigher)
            Object.IsActive = false;
    }
}
