using Preset = Game.GraphicsQualityManager.Preset;

namespace Game;

/// <summary>Disables fog at low graphics quality.</summary>
public sealed class FogDisablerBasedOnGraphics : Component
{
    [Authored]
    public Preset disableOnThisAndLower;

    protected override void OnStart()
    {
        if (GraphicsQualityManager.GetCurrentQualityPreset() <= disableOnThisAndLower)
            SceneLighting.HasFog = false;
    }
}
