#pragma warning disable CS8981 // named so by the levels
namespace Game;

/// <summary>Makes a material flicker, for all objects that share it.</summary>
public sealed class vfx_lightstrobe : Component
{
    private const int ChangesPerSecond = 60;
    private static readonly int Fade = Material.Id("_Fade");

    [Authored]
    public float min;

    [Authored]
    public float max = 1;

    private Model? _model;
    private long _lastChange;

    protected override void OnStart() => _model = Object.Get<Model>();

    protected override void OnFrame()
    {
        long change = (long)(Clock.Now * ChangesPerSecond);
        if (change == _lastChange)
            return;
        _lastChange = change;
        _model?.SharedMaterials[0].Set(Fade, Rng.Effects.Range(min, max));
    }
}
