using Preset = Game.GraphicsQualityManager.Preset;

namespace Game;

/// <summary>Replaces ambient light by a single colour at low graphics quality.</summary>
public sealed class LightProbeDisablerBasedOnGraphics : Component
{
    [Authored]
    public Preset disableOnThisAndLower;

    [Authored]
    public Color SceneLightProbes = new(0.36f, 0.4f, 0.48f);

    protected override void OnStart()
    {
        if (GraphicsQualityManager.GetCurrentQualityPreset() > disableOnThisAndLower)
            return;
        SceneLighting.AmbientMode = AmbientMode.Flat;
        SceneLighting.Ambient = SceneLightProbes;
    }
}
