using Preset = Game.GraphicsQualityManager.Preset;

namespace Game;

/// <summary>Active only from a certain graphics quality.</summary>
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
