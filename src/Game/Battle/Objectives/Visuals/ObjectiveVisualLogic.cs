/*
 * Base for objectives painted from a colour set. OnWake looks up the border's colour property and
 * subscribes to the frame update except on the server. A subclass handles that update and passes
 * its four colours to PaintParts.
 */
using KNet;
using static Game.PointPainter;

namespace Game;

/// <summary>Shows an objective in the colours of the level's palette: area, letter, glow and borders.</summary>
public abstract class ObjectiveVisualLogic : FastBehaviour
{
    [Authored]
    protected Model? _areaRenderer;

    [Authored]
    protected Model? _charRenderer;

    [Authored]
    protected Model? _glowRenderer;

    [Authored]
    private Model[] _borderRenderers = [];

    [Authored]
    private string _borderRendererColorName = "_Color";

    [Authored]
    protected ScenePaletteConfig.ScenePaletteColorSet _colorSet;

    private int _borderColor;

    protected override void OnWake()
    {
        base.OnWake();
        // Looked up once for use in each frame; a subclass that overrides OnWake has to call the
        // base, or the borders are painted with id 0.
        _borderColor = Material.Id(_borderRendererColorName);
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    protected void PaintParts(Color background, Color fill, Color glow, Color letter)
    {
        PaintArea(_areaRenderer, background, fill);
        Paint(_glowRenderer, glow);
        Paint(_charRenderer, letter);
        // Borders follow the fill colour, not the background.
        Paint(_borderRenderers, _borderColor, fill);
    }
}
