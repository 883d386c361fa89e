/*
 * On start, checks whether the content type is censored and, if so, overwrites the start colour of
 * the emitter on the same object.
 */
namespace Game;

/// <summary>Replaces the colours of a particle effect where its content is censored.</summary>
public sealed class ParticleSystemCensorship : Component
{
    [Authored]
    private CensorshipManager.ContentType _type;

    [Authored]
    private StartColor _color = new();

    protected override void OnStart()
    {
        if (!CensorshipManager.IsCensored(_type) || Object.Get<Emitter>() is not { } emitter)
            return;
        // A difference in mode is logged but does not stop the replacement.
        if (emitter.Settings.StartColor.Mode != _color.Mode)
            Logger.LogErrorFormat("{0} != {1}", emitter.Settings.StartColor.Mode, _color.Mode);
        // A replacement in RandomColor mode is not written, so the emitter keeps its own colours.
        if (_color.Mode != ColorMode.RandomColor)
            emitter.Settings.StartColor = _color;
    }
}
