/*
 * Refreshes a control point each frame from its synced state: ShowParts sets what is visible,
 * GetColors chooses four colours and Apply paints them. A subclass can override GetColors to
 * change the colours and keep the rest. The update is subscribed in the base class's OnWake, which
 * leaves out the server.
 */
using static Game.PointPainter;

namespace Game;

/// <summary>Shows a control point: area, letter, glow, borders and lock.</summary>
public class ControlPointVisualLogic : ObjectiveVisualLogic
{
    [Authored]
    protected ControlPoint _controlPoint = null!;

    [Authored]
    private Model[] _additionalRenderer = [];

    [Authored]
    private Model? _lockRenderer;

    /// <summary>Show a lock while the point is locked; otherwise a locked point is hidden.</summary>
    [Authored]
    private bool _useLockVisuals = true;

    protected internal override void OnUpdateEvent()
    {
        ShowParts();
        GetColors(out Color background, out Color fill, out Color glow, out Color letter);
        Apply(background, fill, glow, letter);
    }

    protected virtual void GetColors(
        out Color background,
        out Color fill,
        out Color glow,
        out Color letter
    ) => _controlPoint.GetSceneColors(_colorSet, out background, out fill, out glow, out letter);

    protected void Apply(Color background, Color fill, Color glow, Color letter)
    {
        PaintParts(background, fill, glow, letter);
        Paint(_additionalRenderer, Material.ColorId, letter);
        Paint(_lockRenderer, letter);
    }

    private void ShowParts()
    {
        ControlPoint.State state = _controlPoint.syncData.state;
        // A locked point is a special case of a hidden one: it shows area and lock but no glow or
        // letter. With _useLockVisuals off, its area disappears too.
        bool isInactive = state == ControlPoint.State.Inactive,
            isHidden = !isInactive && _controlPoint.IsPointHiddenNow,
            isLocked = isHidden && _useLockVisuals && state != ControlPoint.State.Activated;
        Enable(_areaRenderer, !isInactive && (!isHidden || isLocked));
        Show(_glowRenderer, !isInactive && !isHidden);
        // isHidden is false for an inactive point, so its letter stays on while area and glow are
        // off.
        Enable(_charRenderer, !isHidden);
        foreach (Model model in _additionalRenderer)
            Enable(model, !isHidden);
        // The lock and the fill keep their last state while the point is inactive.
        if (isInactive)
            return;
        Show(_lockRenderer, isLocked);
        Fill(_areaRenderer, _controlPoint.syncData.captureProgress);
    }
}
