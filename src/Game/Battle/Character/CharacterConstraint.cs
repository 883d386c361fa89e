using KNet;

namespace Game;

/// <summary>Attaches a character to a moving object, with a smooth transition.</summary>
public sealed class CharacterConstraint : FastBehaviour
{
    /// <summary>Maximum distance between the object and the ground below it, in metres.</summary>
    private const float GroundReach = 15;

    private SceneObject? _parent;

    /// <summary>A helper object that moves with the parent. The character is its child.</summary>
    private SceneObject _root = null!;
    private float _blendTime;
    private float _timer;
    private Vector3 _offset;

    /// <summary>The vector from the parent to the place where the character is held, in the frame of the parent.</summary>
    private Vector3 _shift;
    private bool _isBlended;

    protected override void OnWake()
    {
        base.OnWake();
        _root = new($"TransformConstraint({Object.Name})");
        // Clients use the replicated position instead.
        if (NetworkEnviroment.IsOffline)
        {
            AddEvent(EventType.OnUpdate);
            Physics.Interpolated += ShowRoot;
        }
        else if (NetworkEnviroment.IsServer)
            AddEvent(EventType.OnFixedUpdate);
    }

    protected internal override void OnUpdateEvent() => UpdateRoot(deltaTime);

    protected internal override void OnFixedUpdateEvent() => UpdateRoot(fixedDeltaTime);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Physics.Interpolated -= ShowRoot;
        if (_root.Exists())
            _root.Destroy();
    }

    /// <summary>Attaches the character to an object, or detaches him if <paramref name="parent"/> is null.</summary>
    /// <param name="shift">The vector from the object to where he is held.</param>
    public void SetParent(SceneObject? parent, float blendTime, bool checkGround, Vector3 shift = default)
    {
        _parent = parent;
        Object.SetParent(null, true);
        if (!parent.Exists())
            return;
        LayerMask ground = GameplayConfig.Instance.characterControllerCastLayer;
        _shift =
            checkGround
            && Physics.Ray(parent.Position + shift, -Vector3.UnitY, GroundReach, ground, false, out Hit hit)
                ? hit.Point - parent.Position
                : shift;
        _root.Position = parent.Position + _shift;
        _root.Rotation = parent.Rotation;
        _isBlended = blendTime == 0;
        _blendTime = blendTime;
        _timer = 0;
        Object.SetParent(_root, true);
        if (_isBlended)
            Object.LocalPosition = default;
        Object.LocalRotation = Quaternion.Identity;
        // In the frame of the parent, because he turns with it.
        _offset = -Object.LocalPosition;
        _shift = Vector3.Transform(_shift, Quaternion.Inverse(parent.Rotation));
        UpdateRoot(0);
    }

    /// <summary>Moves the character with the object to which he is attached.</summary>
    public void UpdateRoot(float dt)
    {
        if (!_isBlended)
        {
            _timer += dt;
            if (_timer >= _blendTime)
            {
                _isBlended = true;
                _timer = _blendTime;
            }
        }
        if (!_parent.Exists())
            return;
        _root.Position = GetPlace(_parent);
        _root.Rotation = _parent.Rotation;
    }

    /// <summary>In the picture, the object can be elsewhere than in the simulation.</summary>
    private void ShowRoot()
    {
        if (_parent.Exists())
            Physics.ShowAt(_root, GetPlace(_parent), _parent.Rotation);
    }

    private Vector3 GetPlace(SceneObject parent)
    {
        Vector3 offset = _isBlended ? _offset : _offset * _timer / _blendTime;
        return parent.Position + Vector3.Transform(_shift + offset, parent.Rotation);
    }
}
