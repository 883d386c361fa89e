namespace Game;

/// <summary>
/// Keeps the point from which a character looks for targets and fires at the height of his raised gun. It depends only
/// on whether he crouches: if it followed his head, he would lose sight of an enemy behind low cover whenever he takes a
/// step or lowers the gun, and couldn't raise it again.
/// </summary>
public sealed class EyeLevel : FastBehaviour
{
    [Authored]
    private Character _character = null!;

    [Authored]
    private float _standing;

    [Authored]
    private float _crouching;

    /// <summary>In metres per second.</summary>
    [Authored]
    private float _speed = 3;

    protected override void OnWake()
    {
        base.OnWake();
        AddEvent(EventType.OnFixedUpdate);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        Vector3 place = Object.LocalPosition;
        float goal = _character.movement.sync.isCrouching ? _crouching : _standing;
        float height = Ease.Toward(place.Y, goal, _speed * fixedDeltaTime);
        // In a roll he is lower than that.
        Object.LocalPosition = place with { Y = MathF.Min(height, _character.Controller.Height) };
    }
}
