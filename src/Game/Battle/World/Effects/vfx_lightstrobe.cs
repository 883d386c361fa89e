#pragma warning disable CS8981 // named so by the levels
namespace Game;

/// <summary>Makes a material flicker, for all objects that share it.</summary>
public sealed class vfx_lightstrobe : Component
{
    private static readonly int Fade = Material.Id("_Fade");

    [Authored]
    public float min;

    [Authored]
    public float max = 1;

    private Model? _model;

    protected override void OnStart() => _model = Object.Get<Model>();

    protected override void OnFrame() => _model?.SharedMaterials[0].Set(Fade, Rng.Effects.Range(min, max));
}
