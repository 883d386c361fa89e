/*
 * Repaints a neutral point each frame outside the server. Area and letter take the colour of the
 * team that holds it, and the glow can differ to show that a capture is under way. The viewer's
 * team plays no part, so the ally and enemy fields here stand for fixed teams.
 */
using KNet;
using static Game.PointPainter;

namespace Game;

/// <summary>Shows a neutral point in its team's colour, the same for every viewer.</summary>
public sealed class NeutralPointVisualLogic : FastBehaviour
{
    [Authored]
    private NeutralPoint _dominationPoint = null!;

    [Authored]
    private Model? _areaRenderer;

    // Colours for SWAT, GANG and neutral.
    [Authored]
    private Color _allyAreaColor,
        _enemyAreaColor,
        _grayAreaColor;

    [Authored]
    private Model? _charRenderer;

    [Authored]
    private Model? _glowRenderer;

    private NeutralPoint? _neutralPoint;

    protected override void OnWake()
    {
        base.OnWake();
        _neutralPoint = Object.GetAbove<NeutralPoint>(true);
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    protected internal override void OnUpdateEvent()
    {
        NeutralPoint.SyncNeutralData data = (_neutralPoint ?? _dominationPoint).syncNeutralData;
        // Any progress above zero counts. On a point that nobody holds, gang progress of 0.2 and
        // no SWAT progress leave area and letter grey but give the glow the gang colour; if both
        // have progress, SWAT's colour wins.
        bool hasSwat = data.captureProgressSwat > 0,
            hasGang = data.captureProgressGang > 0;
        (Color holder, Color glow) = _dominationPoint.syncNeutralData.state switch
        {
            NeutralPoint.State.CapturedByGang => (
                _enemyAreaColor,
                hasSwat ? _grayAreaColor : _enemyAreaColor
            ),
            NeutralPoint.State.CapturedBySwat => (
                _allyAreaColor,
                !hasSwat && hasGang ? _grayAreaColor : _allyAreaColor
            ),
            _ => (
                _grayAreaColor,
                hasSwat ? _allyAreaColor
                : hasGang ? _enemyAreaColor
                : _grayAreaColor
            ),
        };
        // Both parts get the same colour, so the area looks uniform.
        PaintArea(_areaRenderer, holder, holder);
        Paint(_charRenderer, holder);
        Paint(_glowRenderer, glow);
    }
}
