using KNet;

namespace Game;

/// <summary>The body of a dead character, which is moved by physics.</summary>
public sealed class CharacterRagdoll : FastBehaviour
{
    /// <summary>Metres. A body that moves further within a physics step has been teleported.</summary>
    private const float LongestStep = 1;

    [Authored]
    public SceneObject hips = null!;

    [Authored]
    public SceneObject spine2 = null!;

    [Authored]
    private Emitter? _bloodSplatterTemplate;

    /// <summary>The layers on which the blood splatter can lie.</summary>
    [Authored]
    private LayerMask _layerMask;

    [Authored]
    private float _verticalOffset = 0.05f;

    /// <summary>
    /// Time until the body is slowed down, in seconds. Small movements at the end of a fall take much processor time.
    /// </summary>
    [Authored]
    private float _restTime = 1.6f;

    /// <summary>The drag from then on. Higher values slow the body down faster.</summary>
    [Authored]
    private float _restDrag = 8;

    private readonly List<Body> _bodies = [];
    private (float, float)[] _drags = [];
    private float _fallTime;
    private Emitter? _bloodSplatterInstance;
    private bool _isBloodSplatterActive;
    private Vector3 _hipsPrevPosition;

    /// <summary>The battle time at which <see cref="_hipsPrevPosition"/> was stored.</summary>
    private int _hipsTime;

    /// <summary>Raised when the body appears.</summary>
    public event Action? OnShown;

    /// <summary>The visible parts of the body.</summary>
    public CharacterHeroSkin? Outfit { get; set; }

    protected override void OnWake()
    {
        base.OnWake();
        Object.GetAll(_bodies, Search.Below, true);
        _drags = [.. _bodies.Select(b => (b.Drag, b.AngularDrag))];
        if (!NetworkEnviroment.IsClient)
            AddEvent(EventType.OnFixedUpdate);
        if (NetworkEnviroment.IsServer)
            return;
        AddEvent(EventType.OnUpdate);
        if (!_bloodSplatterTemplate.Exists())
            return;
        _bloodSplatterInstance = _bloodSplatterTemplate.Clone(Object, isActive: false);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _fallTime = 0;
        for (int i = 0; i < _bodies.Count; i++)
            (_bodies[i].Drag, _bodies[i].AngularDrag) = _drags[i];
        OnShown?.Invoke();
    }

    protected internal override void OnFixedUpdateEvent()
    {
        if (_fallTime > _restTime)
            return;
        _fallTime += fixedDeltaTime;
        if (_fallTime > _restTime)
            foreach (Body body in _bodies)
                body.Drag = body.AngularDrag = _restDrag;
    }

    protected override void OnDisabled()
    {
        Reset();
        base.OnDisabled();
    }

    protected internal override void OnUpdateEvent()
    {
        if (!_bloodSplatterInstance.Exists() || !LocalSettings.Instance.ShowBlood)
            return;
        // Positions only change with physics steps. Two equal positions within one step don't mean that the body rests.
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        if (now == _hipsTime)
            return;
        _hipsTime = now;
        Vector3 at = hips.Position;
        float step = Vector3.Distance(at, _hipsPrevPosition);
        _hipsPrevPosition = at;
        if (_isBloodSplatterActive)
        {
            // A client can receive the position of the body after it has appeared.
            if (step > LongestStep)
                Reset();
            return;
        }
        if (step > 1e-5f || !Physics.Ray(at, -Vector3.UnitY, 1, _layerMask, false, out Hit ground))
            return;
        SceneObject splatter = _bloodSplatterInstance.Object;
        splatter.IsActive = true;
        splatter.Position = ground.Point + new Vector3(0, _verticalOffset, 0);
        _bloodSplatterInstance.Play();
        _isBloodSplatterActive = true;
    }

    /// <summary>Removes the blood splatter.</summary>
    public void Reset()
    {
        if (!_bloodSplatterInstance.Exists())
            return;
        _bloodSplatterInstance.Stop();
        _bloodSplatterInstance.Object.IsActive = false;
        _isBloodSplatterActive = false;
    }

    /// <summary>Makes clients move the body to its new position at once, without interpolation.</summary>
    public void Teleport()
    {
        hips.Get<SyncTransformComponent>()?.Teleport();
        Object.Get<SyncCharacterRagdollComponent>()?.Teleport();
    }
}
