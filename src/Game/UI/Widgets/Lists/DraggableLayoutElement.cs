namespace Game.UI;

/// <summary>
/// Can be dragged within its parent. If dropped on another element of this type, it returns to its old position.
/// </summary>
public sealed class DraggableLayoutElement : Component, IPointerTarget
{
    /// <summary>Shown while the element overlaps another one and can't be dropped.</summary>
    [Authored]
    private Image? _cantPlaceImage;

    /// <summary>Elements that this one may overlap.</summary>
    [Authored]
    private SceneObject[] _ignoredColliders = [];

    private readonly List<DraggableLayoutElement> _others = [];
    private Vector3 _startDragPosition;
    private Vector3 _offset;

    public PointerPhase Phases => PointerPhase.BeginDrag | PointerPhase.Drag | PointerPhase.EndDrag;

    protected override void OnWake() => _startDragPosition = Object.Position;

    public void Pointer(PointerEvent e, PointerPhase phase)
    {
        Vector3 pointer = new(e.Position, Object.Position.Z);
        if (phase == PointerPhase.BeginDrag)
        {
            _startDragPosition = Object.Position;
            _offset = Object.Position - pointer;
        }
        else if (phase == PointerPhase.Drag)
            Object.Position = pointer + _offset;
        else if (!CanPlace())
            Object.Position = _startDragPosition;
    }

    protected override void OnFrame()
    {
        if (_cantPlaceImage.Exists())
            _cantPlaceImage.Object.IsActive = !CanPlace();
    }

    private bool CanPlace()
    {
        UiRect own = Object.Get<UiRect>()!;
        _others.Clear();
        Object.Parent?.GetAll(_others, Search.Below);
        foreach (DraggableLayoutElement other in _others)
            if (
                other != this
                && Array.IndexOf(_ignoredColliders, other.Object) < 0
                && own.Overlaps(other.Object.Get<UiRect>()!)
            )
                return false;
        return true;
    }
}
