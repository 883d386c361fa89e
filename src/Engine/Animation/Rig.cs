using System.Numerics;

namespace Engine;

/// <summary>The objects that clips animate, found by name below a root object, with their rest pose.</summary>
internal sealed class Rig
{
    private readonly SceneObject?[] _objects;
    private readonly Vector3[] _places;
    private readonly Quaternion[] _turns;
    private readonly Vector3[] _sizes;

    // Only set for objects of the UI.
    private readonly (UiRect? Rect, CanvasGroup? Group)[] _panels;
    private readonly bool[] _fades;

    /// <summary>An empty name means the root itself. Objects of an earlier rig keep their rest pose.</summary>
    public Rig(SceneObject root, List<string> names, Rig? earlier = null)
    {
        _objects = new SceneObject?[names.Count];
        _places = new Vector3[names.Count];
        _turns = new Quaternion[names.Count];
        _sizes = new Vector3[names.Count];
        _panels = new (UiRect?, CanvasGroup?)[names.Count];
        _fades = new bool[names.Count];
        for (int i = 0; i < names.Count; i++)
        {
            if ((names[i].Length == 0 ? root : root.FindBelow(names[i])) is not { } o)
                continue;
            _objects[i] = o;
            bool isKnown = earlier != null && i < earlier.Count;
            _panels[i] = (o.Get<UiRect>(), o.Get<CanvasGroup>());
            _places[i] =
                isKnown ? earlier!._places[i]
                : _panels[i].Rect is { } rect ? new Vector3(rect.AnchoredPosition, 0)
                : o.LocalPosition;
            _turns[i] = isKnown ? earlier!._turns[i] : o.LocalRotation;
            _sizes[i] = isKnown ? earlier!._sizes[i] : o.LocalScale;
        }
    }

    public int Count => _objects.Length;

    public SceneObject? this[int bone] => _objects[bone].OrNull();

    public void Put(int bone, in BonePose pose)
    {
        if (this[bone] is not { } o)
            return;
        o.LocalRotation = _turns[bone] * pose.Turn;
        Vector3 place = _places[bone] + pose.Move;
        (UiRect? rect, CanvasGroup? group) = _panels[bone];
        if (rect.Exists())
            rect.AnchoredPosition = new Vector2(place.X, place.Y);
        else
            o.LocalPosition = place;
        // The opacity of a group that no clip has changed is controlled by other code.
        if (group.Exists() && (pose.Opacity != 1 || _fades[bone]))
        {
            _fades[bone] = true;
            group.Alpha = pose.Opacity;
        }
        o.LocalScale = _sizes[bone] * pose.Size;
    }
}
