namespace Game;

/// <summary>
/// Draws the trails of one type for all bullets: each is a particle that flies from the muzzle to where the bullet
/// ended.
/// </summary>
public sealed class BulletTrailsSystem : FastBehaviour
{
    private const int MAX_PARTICLES_COUNT = 256;

    private struct ParticleData
    {
        public Vector3 startPosition;
        public Vector3 finalPosition;
        public float timer;
        public float travelTime;
    }

    [Authored]
    private float _speed = 100;

    [Authored]
    private Emitter _particleSystem = null!;

    private readonly ParticleData[] _data = new ParticleData[MAX_PARTICLES_COUNT];
    private uint _freeParticlePointer;

    protected override void OnWake()
    {
        base.OnWake();
        if (!KNet.NetworkEnviroment.IsServer)
            AddEvent(EventType.OnLateUpdate);
    }

    public void Emit(Vector3 startPosition, Vector3 finalPosition)
    {
        Vector3 way = finalPosition - startPosition;
        float length = way.Length();
        if (length < 0.01f)
            return;
        _data[_freeParticlePointer] = new()
        {
            startPosition = startPosition,
            finalPosition = finalPosition,
            travelTime = length / _speed,
        };
        // The velocity only sets the particle's rotation and length. Its position is calculated below in each frame.
        _particleSystem.Emit(1, startPosition, way / length * _speed, _freeParticlePointer);
        _freeParticlePointer = (_freeParticlePointer + 1) % MAX_PARTICLES_COUNT;
    }

    protected internal override void OnLateUpdateEvent()
    {
        foreach (ref Particle particle in _particleSystem.Particles)
        {
            ref ParticleData data = ref _data[particle.Seed];
            data.timer = MathF.Min(data.timer + deltaTime, data.travelTime);
            particle.Position = Vector3.Lerp(
                data.startPosition,
                data.finalPosition,
                data.timer / data.travelTime
            );
        }
    }
}
