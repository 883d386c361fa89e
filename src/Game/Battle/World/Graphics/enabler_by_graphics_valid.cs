#pragma warning disable CS8981 // named so by the levels
using Preset = Game.GraphicsQualityManager.Preset;

namespace Game;

/// <summary>Active only at the listed levels of graphics quality.</summary>
public sealed class enabler_by_graphics_valid : Component
{
    [Authored]
    public Preset[] EnableHere = [];

    protected override void OnStart()
    {
        if (!EnableHere.Contains(GraphicsQualityManager.GetCurrentQualityPreset()))
            Object.IsActive = false;
    }
}
