using System.Numerics;

namespace Engine;

/// <summary>
/// The objects visible to one camera or light, grouped for instancing, so that a level of thousands of parts needs a
/// few dozen draw calls. The lists are reused for every view.
/// </summary>
sealed class DrawList
{
    public const int MostBones = 32;

    static int _passes;

    readonly List<DrawBatch> _batches = new();
    readonly Vector4[] _planes = new Vector4[6];

    public Instance[] Instances = new Instance[1024];
    public int InstanceCount;
    public Vector4[] Bones = new Vector4[MostBones * 3 * 8];
    public int BoneCount;

    /// <summary>Opaque objects, drawn first in any order.</summary>
    public readonly List<DrawCall> Solid = new();

    /// <summary>Transparent objects, drawn afterwards from back to front.</summary>
    public readonly List<DrawCall> Blended = new();

    /// <summary>Beyond this distance meshes with less detail are used.</summary>
    public float FineDistance { get; set; } = float.PositiveInfinity;

    /// <summary>
    /// Collects the objects in a view frustum; for shadows only those that cast one and, depending on the pass, stand
    /// still or move.
    /// </summary>
    public void Gather(in Matrix4x4 view, int mask, DrawPurpose purpose, Vector3 eye)
    {
        bool shadows = purpose != DrawPurpose.All;
        _passes++;
        Solid.Clear();
        Blended.Clear();
        _batches.Clear();
        InstanceCount = BoneCount = 0;
        SetPlanes(view);
        foreach (var model in RenderWorld.Models)
        {
            if (
                model.Mesh is not { } mesh
                || shadows
                    && (!model.CastsShadow || model.IsStanding != (purpose == DrawPurpose.StandingShadows))
                || (mask & 1 << model.Object.Layer) == 0
                || !Sees(model.Centre, model.Radius)
                || IsLeaving(model.Object)
            )
                continue;
            if (shadows || Vector3.DistanceSquared(eye, model.Centre) > FineDistance * FineDistance)
                mesh = mesh.Far;
            if (model.CopyPoses.Length > 0)
            {
                foreach (ref readonly var copy in model.CopyPoses.AsSpan())
                    if (Sees(copy.Centre, copy.Radius))
                        Add(model, mesh, copy.Pose, copy.Centre, shadows, eye);
            }
            else
                Add(model, mesh, model.Pose, model.Centre, shadows, eye);
        }
        if (purpose != DrawPurpose.StandingShadows)
            Particles.Gather(this, mask, shadows, eye);
        // Tall objects first: seen from above they hide others, which saves shading.
        _batches.Sort(static (a, b) => b.Mesh.Bounds.Max.Y.CompareTo(a.Mesh.Bounds.Max.Y));
        foreach (var batch in _batches)
        {
            Reserve(batch.Count);
            Array.Copy(batch.Instances, 0, Instances, InstanceCount, batch.Count);
            Solid.Add(
                new()
                {
                    Mesh = batch.Mesh,
                    Part = batch.Part,
                    First = InstanceCount,
                    Count = batch.Count,
                    Bones = -1,
                    ShaderKind = batch.ShaderKind,
                }
            );
            InstanceCount += batch.Count;
        }
        Blended.Sort(static (a, b) => b.Order.CompareTo(a.Order));
    }

    /// <summary>Objects destroyed at the end of this frame are no longer rendered.</summary>
    static bool IsLeaving(SceneObject? o)
    {
        for (; o != null; o = o.Parent)
            if (o.IsLeaving)
                return true;
        return false;
    }

    static readonly Material Fallback = new();
    static readonly Instance Nowhere = new() { Tint = Vector4.One };

    /// <summary>
    /// Reserves instances of a mesh's first part, with the colours of a material. The caller must set their
    /// transforms immediately, because the next call may reallocate the buffer.
    /// </summary>
    public Span<Instance> AddCopies(Mesh mesh, Material material, int count, bool shadows, float order)
    {
        var shader = material.ShaderKind == ShaderKind.Glow ? ShaderKind.Solid : material.ShaderKind;
        if (count < 1 || shader == ShaderKind.Invisible || shadows && shader != ShaderKind.Solid)
            return default;
        Reserve(count);
        (shader == ShaderKind.Solid ? Solid : Blended).Add(
            new()
            {
                Mesh = mesh,
                First = InstanceCount,
                Count = count,
                Bones = -1,
                ShaderKind = shader,
                Texture = material.Main,
                TextureShift = material.TextureScaleShift,
                Second = material.Second,
                Order = order,
            }
        );
        var copies = Instances.AsSpan(InstanceCount, count);
        InstanceCount += count;
        Fill(ref copies[0], Nowhere, shader, material);
        copies[1..].Fill(copies[0]);
        return copies;
    }

    void Add(Model model, Mesh mesh, in Instance pose, Vector3 centre, bool shadows, Vector3 eye)
    {
        var materials = model.Drawn;
        int bones = mesh.BoneOf.Length > 0 ? AddBones(model) : -1,
            rows = bones >= 0 ? BoneCount - bones : 0;
        for (int part = 0; part < mesh.Parts.Length; part++)
        {
            var material = part < materials.Length ? materials[part] : Fallback;
            var shader = material.ShaderKind;
            if (shader == ShaderKind.Invisible || mesh.Parts[part].Length == 0)
                continue;
            if (shadows && shader is ShaderKind.Transparent or ShaderKind.Disc or ShaderKind.Scars)
                continue;
            if (shader == ShaderKind.Outline && !shadows)
                Add(mesh, part, shader, material, pose, bones, rows, Vector3.DistanceSquared(eye, centre));
            if (shader is ShaderKind.Outline or ShaderKind.Glow || shadows && shader == ShaderKind.Silhouette)
                shader = ShaderKind.Solid;
            Add(mesh, part, shader, material, pose, bones, rows, Vector3.DistanceSquared(eye, centre));
        }
    }

    void Add(
        Mesh mesh,
        int part,
        ShaderKind shader,
        Material material,
        in Instance pose,
        int bones,
        int rows,
        float order
    )
    {
        bool blended = shader is ShaderKind.Transparent or ShaderKind.Disc or ShaderKind.Scars;
        bool isSkin =
            material.Main == null && material.Skin != null && material.ShaderKind != ShaderKind.Glow;
        if (!blended && bones < 0 && material.Main == null && !isSkin && shader != ShaderKind.Silhouette)
        {
            Fill(ref Batch(mesh, part, shader).Add(), pose, shader, material);
            return;
        }
        Reserve(1);
        (blended ? Blended : Solid).Add(
            new()
            {
                Mesh = mesh,
                Part = part,
                First = InstanceCount,
                Count = 1,
                Bones = bones,
                BoneRows = rows,
                ShaderKind = shader,
                Texture = isSkin ? material.Skin : material.Main,
                IsSkin = isSkin,
                TextureShift = isSkin ? material.SkinTiling : material.TextureScaleShift,
                Second =
                    shader == ShaderKind.Silhouette
                        ? material.Outline with
                        {
                            W = 1 - material.SilhouetteClip,
                        }
                        : material.Second,
                Order = order,
            }
        );
        Fill(ref Instances[InstanceCount++], pose, shader, material);
    }

    static void Fill(ref Instance to, in Instance pose, ShaderKind shader, Material material)
    {
        to = pose;
        to.Tint *= material.Tint;
        if (shader == ShaderKind.Transparent)
            to.Tint.W *= material.Fade;
        to.Extra = shader switch
        {
            ShaderKind.Outline => new(
                material.Outline.X,
                material.Outline.Y,
                material.Outline.Z,
                material.Amount
            ),
            ShaderKind.Disc => new(0, 0, 0, material.Progress),
            ShaderKind.Scars => new(material.Glow, -1),
            _ => new(material.Glow, material.ShaderKind == ShaderKind.Glow ? 1 : 0),
        };
    }

    DrawBatch Batch(Mesh mesh, int part, ShaderKind shader)
    {
        DrawBatch? found = null;
        foreach (var batch in mesh.Batches)
            if (batch.Part == part && batch.ShaderKind == shader)
                found = batch;
        if (found == null)
            mesh.Batches.Add(found = new(mesh, part, shader));
        if (found.Pass != _passes)
        {
            found.Pass = _passes;
            found.Count = 0;
            _batches.Add(found);
        }
        return found;
    }

    int AddBones(Model model)
    {
        int count = Math.Min(model.Limbs.Length, MostBones),
            first = BoneCount;
        while (first + count * 3 > Bones.Length)
            Array.Resize(ref Bones, Bones.Length * 2);
        var pose = new Instance();
        for (int i = 0; i < count; i++)
        {
            pose.SetPose(model.Limbs[i].World);
            Bones[BoneCount++] = pose.X;
            Bones[BoneCount++] = pose.Y;
            Bones[BoneCount++] = pose.Z;
        }
        return first;
    }

    void Reserve(int more)
    {
        while (InstanceCount + more > Instances.Length)
            Array.Resize(ref Instances, Instances.Length * 2);
    }

    void SetPlanes(in Matrix4x4 m)
    {
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41),
            y = new(m.M12, m.M22, m.M32, m.M42),
            z = new(m.M13, m.M23, m.M33, m.M43),
            w = new(m.M14, m.M24, m.M34, m.M44);
        (_planes[0], _planes[1], _planes[2], _planes[3], _planes[4], _planes[5]) = (
            w + x,
            w - x,
            w + y,
            w - y,
            w + z,
            w - z
        );
        for (int i = 0; i < 6; i++)
            _planes[i] /= new Vector3(_planes[i].X, _planes[i].Y, _planes[i].Z).Length();
    }

    bool Sees(Vector3 centre, float radius)
    {
        var p = new Vector4(centre, 1);
        foreach (var plane in _planes)
            if (Vector4.Dot(plane, p) < -radius)
                return false;
        return true;
    }
}
