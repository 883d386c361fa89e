using KNet;
using static Game.PointPainter;

namespace Game;

/// <summary>Shows where supplies are delivered, and how far a delivery is.</summary>
public sealed class ScavengingPointVisualLogic : FastBehaviour
{
    [Authored]
    private ScavengingDropoffTarget _dropZone = null!;

    [Authored]
    private Model? _areaRenderer;

    [Authored]
    private Model? _charRenderer;

    [Authored]
    private Model? _glowRenderer;

    [Authored]
    private Model[] _borderRenderers = [];

    [Authored]
    private string _borderRendererColorName = "_Color";

    [Authored]
    private ScenePaletteConfig.ScenePaletteColorSet _colorSet;

    private int _borderColor;

    protected override void OnWake()
    {
        base.OnWake();
        _borderColor = Material.Id(_borderRendererColorName);
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    protected internal override void OnUpdateEvent()
    {
        bool isUnderWay = !_dropZone.IsHidden;
        Enable(_areaRenderer, isUnderWay);
        Show(_glowRenderer, isUnderWay);
        Enable(_charRenderer, true);
        if (isUnderWay)
            Fill(_areaRenderer, _dropZone.GetNormalizedDeliveryProgress());
        _dropZone.GetSceneColors(
            _colorSet,
            out Color background,
            out Color fill,
            out Color glow,
            out Color letter
        );
        PaintArea(_areaRenderer, background, fill);
        Paint(_glowRenderer, glow);
        Paint(_charRenderer, letter);
        Paint(_borderRenderers, _borderColor, fill);
    }
}
