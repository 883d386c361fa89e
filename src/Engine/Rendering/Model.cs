using System.Numerics;

namespace Engine;

/// <summary>Renders a mesh at its object's position.</summary>
public sealed class Model : Component
{
    /// <summary>The world transform of one of the <see cref="Copies"/>, with its bounding sphere.</summary>
    internal struct CopyPose
    {
        public Instance Pose;
        public Vector3 Centre;
        public float Radius;
    }

    private Material[]? _own;

    /// <summary>Empty for those of the mesh, so that cloning a model doesn't load the mesh.</summary>
    [Authored]
    private Material[] _sharedMaterials = [];

    private int _place;
    private long _movedAt;
    private Mesh? _seen;
    private uint _seenPose,
        _seenMesh;

    [Authored]
    public Mesh? Mesh { get; set; }

    /// <summary>This model's own materials, cloned on first access.</summary>
    public Material[] Materials
    {
        get => _own ??= Array.ConvertAll(SharedMaterials, m => m.Copy());
        set => _own = value;
    }

    /// <summary>The materials shared with other models; by default those of the mesh.</summary>
    public Material[] SharedMaterials
    {
        get => _sharedMaterials.Length > 0 ? _sharedMaterials : Mesh?.Materials ?? [];
        // Materials of the mesh are not stored, because the model could get another mesh.
        set => (_sharedMaterials, _own) = (value == Mesh?.Materials ? [] : value, null);
    }

    /// <summary>The objects of the mesh's bones, in the order of <see cref="Mesh.BoneNames"/>.</summary>
    [Authored]
    public SceneObject[]? Bones { get; set; }

    /// <summary>
    /// Instances of the mesh, relative to the object, which replace the one at the object itself. A whole wall can be
    /// one model, of which only the visible instances are rendered.
    /// </summary>
    [Authored]
    public ModelCopy[] Copies
    {
        get;
        set => (field, _seen) = (value, null);
    } = [];

    [Authored]
    public bool CastsShadow { get; set; } = true;

    /// <summary>The materials used for rendering.</summary>
    internal Material[] Drawn => _own ?? SharedMaterials;

    /// <summary>The world transform of the mesh, as of the last <see cref="Follow"/>.</summary>
    internal Instance Pose = new() { Tint = Vector4.One };

    internal CopyPose[] CopyPoses = [];
    internal Vector3 Centre;
    internal float Radius;
    internal SceneObject[] Limbs = [];

    /// <summary>It has not moved for a while, so its shadow is cached.</summary>
    internal bool IsStanding { get; private set; }

    protected override void OnEnabled()
    {
        _place = RenderWorld.Models.Count;
        _movedAt = RenderWorld.Frame;
        RenderWorld.Models.Add(this);
    }

    protected override void OnDisabled()
    {
        Model last = RenderWorld.Models[^1];
        RenderWorld.Models[_place] = last;
        last._place = _place;
        RenderWorld.Models.RemoveAt(RenderWorld.Models.Count - 1);
        if (IsStanding)
            RenderWorld.ChangeStanding(this);
        IsStanding = false;
    }

    /// <summary>Updates the world transform, once per frame.</summary>
    internal void Follow()
    {
        if (Mesh is not { } mesh)
            return;
        if (mesh.BoneOf.Length > 0)
        {
            FollowLimbs(mesh);
            return;
        }
        if (_seen == mesh && _seenPose == Object.PoseVersion && _seenMesh == mesh.Version)
        {
            // Models that have come to rest are added in groups, since each change redraws the cached shadows.
            if (IsStanding || RenderWorld.Frame % 16 != 0 || RenderWorld.Frame - _movedAt < 4)
                return;
            IsStanding = true;
            RenderWorld.ChangeStanding(this);
            return;
        }
        if (IsStanding)
            RenderWorld.ChangeStanding(this);
        IsStanding = false;
        _movedAt = RenderWorld.Frame;
        Matrix4x4 world = Object.World;
        (_seen, _seenPose, _seenMesh) = (mesh, Object.PoseVersion, mesh.Version);
        if (Copies.Length == 0)
        {
            CopyPoses = [];
            Pose.SetPose(world);
            (Centre, Radius) = Ball(mesh, world);
            return;
        }
        CopyPoses = new CopyPose[Copies.Length];
        Vector3 low = new(float.MaxValue),
            high = new(float.MinValue);
        for (int i = 0; i < Copies.Length; i++)
        {
            ref CopyPose copy = ref CopyPoses[i];
            Matrix4x4 place = Copies[i].Place * world;
            Color tint = Copies[i].Tint;
            copy.Pose.SetPose(place);
            copy.Pose.Tint = new(tint.R, tint.G, tint.B, tint.A);
            (copy.Centre, copy.Radius) = Ball(mesh, place);
            low = Vector3.Min(low, copy.Centre - new Vector3(copy.Radius));
            high = Vector3.Max(high, copy.Centre + new Vector3(copy.Radius));
        }
        Centre = (low + high) / 2;
        Radius = Vector3.Distance(high, Centre);
    }

    /// <summary>The bounding sphere of a transformed mesh.</summary>
    private static (Vector3 Centre, float Radius) Ball(Mesh mesh, in Matrix4x4 world)
    {
        float scale = Math.Max(
            new Vector3(world.M11, world.M12, world.M13).LengthSquared(),
            Math.Max(
                new Vector3(world.M21, world.M22, world.M23).LengthSquared(),
                new Vector3(world.M31, world.M32, world.M33).LengthSquared()
            )
        );
        return (
            Vector3.Transform(mesh.Bounds.Center, world),
            mesh.Bounds.Extents.Length() * MathF.Sqrt(scale)
        );
    }

    private void FollowLimbs(Mesh mesh)
    {
        if (_seen != mesh || Bones != null && Limbs != Bones)
        {
            _seen = mesh;
            // A missing bone is replaced by the model's object.
            Limbs = Bones ?? Array.ConvertAll(mesh.BoneNames, name => Object.FindBelow(name) ?? Object);
            Pose.SetPose(Matrix4x4.Identity);
        }
        Centre = Object.Position;
        float reach = 0;
        foreach (SceneObject limb in Limbs)
            reach = Math.Max(reach, Vector3.DistanceSquared(Centre, limb.Position));
        Radius = MathF.Sqrt(reach) + mesh.Bounds.Center.Length() + mesh.Bounds.Extents.Length();
    }
}
