/*
 * Each update shows the area and the glow only while the drop zone isn't hidden, and repaints the
 * parts with the colours that the zone picks from the colour set.
 */
using static Game.PointPainter;

namespace Game;

/// <summary>Shows a supply delivery point and the progress of a delivery.</summary>
public sealed class ScavengingPointVisualLogic : ObjectiveVisualLogic
{
    [Authored]
    private ScavengingDropoffTarget _dropZone = null!;

    protected internal override void OnUpdateEvent()
    {
        bool isUnderWay = !_dropZone.IsHidden;
        Enable(_areaRenderer, isUnderWay);
        Show(_glowRenderer, isUnderWay);
        Enable(_charRenderer, true);
        // While the zone is hidden, the last progress stays in the materials.
        if (isUnderWay)
            Fill(_areaRenderer, _dropZone.GetNormalizedDeliveryProgress());
        _dropZone.GetSceneColors(
            _colorSet,
            out Color background,
            out Color fill,
            out Color glow,
            out Color letter
        );
        PaintParts(background, fill, glow, letter);
    }
}
