using KNet;

namespace Game;

/// <summary>Scrolls a track's texture with the position of a moving part.</summary>
public sealed class TankCaterpillar : FastBehaviour
{
    [Authored]
    private Model _renderer = null!;

    [Authored]
    private SceneObject _transform = null!;

    protected override void OnWake()
    {
        base.OnWake();
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnLateUpdate);
    }

    protected internal override void OnLateUpdateEvent() =>
        _renderer.Materials[0].Set(Material.TextureShiftId, new Vector4(1, 1, 0, _transform.LocalPosition.Y));
}
