namespace Game.UI2;

/// <summary>Lets the player rotate a previewed model by dragging: one degree per pixel.</summary>
internal sealed class DragRotation
{
    private SceneObject? _model;

    /// <summary>The rotation at the end of the last drag, or null before the first one.</summary>
    public Vector3? Angles { get; private set; }

    public void Reset() => Angles = null;

    /// <param name="findModel">Called at the start of a drag.</param>
    public void Handle(PointerEvent e, PointerPhase phase, Func<SceneObject?> findModel)
    {
        if (phase == PointerPhase.BeginDrag)
            _model = findModel();
        if (!_model.Exists())
            return;
        if (phase == PointerPhase.Drag)
            _model.LocalAngles -= new Vector3(0, AngleUtils.Normalize360(e.Delta.X), 0);
        else if (phase == PointerPhase.EndDrag)
            Angles = _model.LocalAngles;
    }
}
