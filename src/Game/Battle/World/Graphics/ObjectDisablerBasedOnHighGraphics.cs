using Preset = Game.GraphicsQualityManager.Preset;

namespace Game;

/// <summary>Active only up to a certain graphics quality.</summary>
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
