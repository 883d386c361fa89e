using Preset = Game.GraphicsQualityManager.Preset;

namespace Game;

/// <summary>Selects a material by graphics quality.</summary>
public sealed class MaterialSwitcherBasedOnGraphics : Component
{
    [Authored]
    public Material? materialForLow;

    [Authored]
    public Material? materialForMedium;

    [Authored]
    public Material? materialForHigh;

    [Authored]
    public Material? materialForUltra;

    protected override void OnStart()
    {
        Material? material = GraphicsQualityManager.GetCurrentQualityPreset() switch
        {
            Preset.Low => materialForLow,
            Preset.Medium => materialForMedium,
            Preset.High => materialForHigh,
            Preset.Ultra => materialForUltra,
            _ => null,
        };
        if (material == null)
            return;
        if (Object.Get<Model>() is { } model)
            model.SharedMaterials = [material];
        else
            Logger.LogError("MaterialSwitcher can not find Renderer component on object!");
    }
}
