using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh where its object is.</summary>
public sealed class Model : Component
{
    Material[]? _own,
        _shared;
    int _place;
    long _movedAt;
    Mesh? _seen;
    uint _seenPose,
        _seenMesh;

    [Authored]
    public Mesh? Mesh { get; set; }

    /// <summary>This model's own materials, copied when first asked for.</summary>
    public Material[] Materials
    {
        get => _own ??= Array.ConvertAll(SharedMaterials, m => m.Copy());
        set => _own = value;
    }

    /// <summary>The materials that others use too; the mesh's unless set.</summary>
    [Authored]
    public Material[] SharedMaterials
    {
        get => _shared ?? Mesh?.Materials ?? [];
        set => (_shared, _own) = (value, null);
    }

    /// <summary>The objects that carry the mesh's limbs, in the order of <see cref="Mesh.BoneNames"/>.</summary>
    [Authored]
    public SceneObject[]? Bones { get; set; }

    [Authored]
    public bool CastsShadow { get; set; } = true;

    /// <summary>Strengths of the mesh's shapes, 0 to 100. Kept, not drawn.</summary>
    public float[] Shapes { get; set; } = [];

    /// <summary>What is drawn: the own materials if there are any.</summary>
    internal Material[] Drawn => _own ?? SharedMaterials;

    /// <summary>Where the mesh stands, as of the last <see cref="Follow"/>.</summary>
    internal Instance Pose;
    internal Vector3 Centre;
    internal float Radius;
    internal SceneObject[] Limbs = [];

    /// <summary>It has not moved for a while: its shadow is drawn once and kept.</summary>
    internal bool IsStanding { get; private set; }

    protected override void OnEnabled()
    {
        _place = Stage.Models.Count;
        _movedAt = Stage.Frame;
        Stage.Models.Add(this);
    }

    protected override void OnDisabled()
    {
        var last = Stage.Models[^1];
        Stage.Models[_place] = last;
        last._place = _place;
        Stage.Models.RemoveAt(Stage.Models.Count - 1);
        if (IsStanding)
            Stage.StandingVersion++;
        IsStanding = false;
    }

    /// <summary>Takes over the pose of the object, once a frame.</summary>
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
            // Newcomers are taken in together, since each renewal draws all that stands.
            if (IsStanding || Stage.Frame % 16 != 0 || Stage.Frame - _movedAt < 4)
                return;
            IsStanding = true;
            Stage.StandingVersion++;
            return;
        }
        if (IsStanding)
            Stage.StandingVersion++;
        IsStanding = false;
        _movedAt = Stage.Frame;
        var world = Object.World;
        (_seen, _seenPose, _seenMesh) = (mesh, Object.PoseVersion, mesh.Version);
        Pose.SetPose(world);
        Centre = Vector3.Transform(mesh.Bounds.Center, world);
        float scale = Math.Max(
            new Vector3(world.M11, world.M12, world.M13).LengthSquared(),
            Math.Max(
                new Vector3(world.M21, world.M22, world.M23).LengthSquared(),
                new Vector3(world.M31, world.M32, world.M33).LengthSquared()
            )
        );
        Radius = mesh.Bounds.Extents.Length() * MathF.Sqrt(scale);
    }

    void FollowLimbs(Mesh mesh)
    {
        if (_seen != mesh || Bones != null && Limbs != Bones)
        {
            _seen = mesh;
            // A limb that is missing moves with the object itself.
            Limbs = Bones ?? Array.ConvertAll(mesh.BoneNames, name => FindBelow(Object, name) ?? Object);
            Pose.SetPose(Matrix4x4.Identity);
        }
        Centre = Object.Position;
        float reach = 0;
        foreach (var limb in Limbs)
            reach = Math.Max(reach, Vector3.DistanceSquared(Centre, limb.Position));
        Radius = MathF.Sqrt(reach) + mesh.Bounds.Center.Length() + mesh.Bounds.Extents.Length();
    }

    static SceneObject? FindBelow(SceneObject place, string name)
    {
        foreach (var child in place.Children)
            if ((child.Name == name ? child : FindBelow(child, name)) is { } found)
                return found;
        return null;
    }
}
