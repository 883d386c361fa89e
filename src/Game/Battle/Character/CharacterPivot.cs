namespace Game;

/// <summary>
/// Moves a point up and down in proportion to the height of the character's mover, for example when he crouches.
/// </summary>
public sealed class CharacterPivot : FastBehaviour
{
    [Authored]
    private Mover _reference = null!;
    private float _initalHeight;
    private Vector3 _initalPosition;

    protected override void OnWake()
    {
        base.OnWake();
        _initalHeight = _reference.Height;
        _initalPosition = Object.LocalPosition;
        AddEvent(EventType.OnFixedUpdate);
    }

    protected internal override void OnFixedUpdateEvent() =>
        Object.LocalPosition = _initalPosition with
        {
            Y = _initalPosition.Y * _reference.Height / _initalHeight,
        };
}
