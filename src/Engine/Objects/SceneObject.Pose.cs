using System.Numerics;

namespace Engine;

/// <summary>
/// Determines the position of an object in place of the object itself, as UI layout and animators do.
/// </summary>
internal interface IPoseSource
{
    /// <summary>Called before a position is read, to bring it up to date.</summary>
    void UpdatePose();

    /// <summary>Called after other code has set the position.</summary>
    void Written();

    /// <summary>
    /// Called after the object was moved in the tree, activated or deactivated, or its components changed.
    /// </summary>
    void TreeChanged();
}

public sealed partial class SceneObject
{
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _world;
    private Quaternion _worldRotation;
    private bool _isWorldKnown;

    /// <summary>Incremented when the world pose may have changed since it was last read.</summary>
    internal uint PoseVersion { get; private set; }

    internal IPoseSource? PoseSource { get; set; }

    /// <summary>Bodies and colliders on this object that are registered in the physics simulation.</summary>
    internal List<IFollower>? Followers { get; set; }

    /// <summary>The object is in the queue for updating its followers.</summary>
    internal bool IsNoted { get; set; }

    public Vector3 LocalPosition
    {
        get
        {
            PoseSource?.UpdatePose();
            return _localPosition;
        }
        set
        {
            _localPosition = value;
            PoseChanged();
            PoseSource?.Written();
        }
    }

    public Quaternion LocalRotation
    {
        get
        {
            PoseSource?.UpdatePose();
            return _localRotation;
        }
        set
        {
            _localRotation = Quaternion.Normalize(value);
            PoseChanged();
        }
    }

    public Vector3 LocalScale
    {
        get
        {
            PoseSource?.UpdatePose();
            return _localScale;
        }
        set
        {
            _localScale = value;
            PoseChanged();
        }
    }

    /// <summary>Euler angles in degrees, each from 0 to 360, applied in the order z, x, y.</summary>
    public Vector3 LocalAngles
    {
        get => Ease.ToAngles(LocalRotation);
        set => LocalRotation = Ease.FromAngles(value);
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get
        {
            Know();
            return _worldRotation;
        }
        set => LocalRotation = Parent == null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 Angles
    {
        get => Ease.ToAngles(Rotation);
        set => Rotation = Ease.FromAngles(value);
    }

    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set => Rotation = Ease.Look(value, Vector3.UnitY);
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>Local to world transform, for row vectors.</summary>
    public Matrix4x4 World
    {
        get
        {
            Know();
            return _world;
        }
    }

    /// <summary>Exact only if no rotated parent has a non-uniform scale.</summary>
    public Vector3 WorldScale => Parent == null ? _localScale : _localScale * Parent.WorldScale;

    public Vector3 ToWorld(Vector3 p) => Vector3.Transform(p, World);

    public Vector3 ToLocal(Vector3 p) =>
        Matrix4x4.Invert(World, out Matrix4x4 inverse) ? Vector3.Transform(p, inverse) : Vector3.Zero;

    /// <summary>Rotates a direction without scaling it.</summary>
    public Vector3 DirectionToWorld(Vector3 d) => Vector3.Transform(d, Rotation);

    public void LookAt(Vector3 p)
    {
        Vector3 way = p - Position;
        if (way.LengthSquared() > 1e-12f)
            Rotation = Ease.Look(way, Vector3.UnitY);
    }

    internal Pose LocalPose
    {
        get => new(LocalPosition, _localRotation);
        set
        {
            (_localPosition, _localRotation) = (value.Position, value.Rotation);
            PoseChanged();
        }
    }

    /// <summary>Sets both at once, which is cheaper than one after the other.</summary>
    internal void SetWorldPose(Vector3 position, Quaternion rotation)
    {
        if (Parent != null)
        {
            position = Parent.ToLocal(position);
            rotation = Quaternion.Inverse(Parent.Rotation) * rotation;
        }
        _localPosition = position;
        _localRotation = Quaternion.Normalize(rotation);
        PoseChanged();
    }

    /// <summary>Copies the local pose of another object.</summary>
    internal void CopyLocalPose(SceneObject from)
    {
        (_localPosition, _localRotation, _localScale) = (
            from._localPosition,
            from._localRotation,
            from._localScale
        );
        PoseChanged();
    }

    /// <summary>For an <see cref="IPoseSource"/>: sets the position without notifying the source.</summary>
    internal void SetSettledPosition(Vector3 local)
    {
        if (_localPosition == local)
            return;
        _localPosition = local;
        PoseChanged();
    }

    /// <summary>For an <see cref="IPoseSource"/>: marks the pose as outdated.</summary>
    internal void ExpectPose() => PoseChanged();

    private void PoseChanged()
    {
        PoseVersion++;
        if (Followers != null)
            Physics.Note(this);
        // If this pose is outdated, those of all descendants are already.
        if (!_isWorldKnown)
            return;
        _isWorldKnown = false;
        foreach (SceneObject child in _children)
            child.PoseChanged();
    }

    private void Know()
    {
        PoseSource?.UpdatePose();
        if (_isWorldKnown)
            return;
        Matrix4x4 local = Matrix4x4.CreateFromQuaternion(_localRotation);
        (Vector3 s, Vector3 p) = (_localScale, _localPosition);
        local = new Matrix4x4(
            local.M11 * s.X,
            local.M12 * s.X,
            local.M13 * s.X,
            0,
            local.M21 * s.Y,
            local.M22 * s.Y,
            local.M23 * s.Y,
            0,
            local.M31 * s.Z,
            local.M32 * s.Z,
            local.M33 * s.Z,
            0,
            p.X,
            p.Y,
            p.Z,
            1
        );
        if (Parent == null)
        {
            _world = local;
            _worldRotation = _localRotation;
        }
        else
        {
            Parent.Know();
            _world = local * Parent._world;
            _worldRotation = Parent._worldRotation * _localRotation;
        }
        _isWorldKnown = true;
    }
}
