using KNet;

namespace Game;

/// <summary>
/// Raises its object as far as the parent has moved forwards, starting again from 0 after each metre. Both tracks of
/// a tank have one, so they run against each other when it turns on the spot.
/// </summary>
public sealed class TrackRoll : FastBehaviour
{
    private Vector3 _last;

    protected override void OnWake()
    {
        base.OnWake();
        _last = Object.Parent!.Position;
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnLateUpdate);
    }

    protected internal override void OnLateUpdateEvent()
    {
        SceneObject track = Object.Parent!;
        Vector3 now = track.Position;
        float height = Object.LocalPosition.Y + Vector3.Dot(now - _last, track.Forward);
        Object.LocalPosition = new(0, height - MathF.Floor(height), 0);
        _last = now;
    }
}
