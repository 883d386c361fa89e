using System.Numerics;

namespace Engine;

/// <summary>
/// The objects visible to one camera or light, grouped for instancing, so that a level of thousands of parts needs a
/// few dozen draw calls. The lists are reused for every view.
/// </summary>
internal sealed class DrawList
{
    public const int MostBones = 32;

    private const int MostBatches = 50;

    private static int _passes;

    private readonly List<DrawBatch> _batches = [];
    private readonly Vector4[] _planes = new Vector4[6];

    public Instance[] Instances = new Instance[1024];
    public int InstanceCount;
    public Vector4[] Bones = new Vector4[MostBones * 3 * 8];
    public int BoneCount;

    /// <summary>Opaque objects, drawn first in any order.</summary>
    public readonly List<DrawCall> Solid = [];

    /// <summary>Transparent objects, drawn afterwards from back to front.</summary>
    public readonly List<DrawCall> Blended = [];

    /// <summary>Beyond this distance meshes with less detail are used.</summary>
    public float FineDistance { get; set; } = float.PositiveInfinity;

    /// <summary>The place and range of each lamp that may reach something.</summary>
    public List<Vector4> Lamps { get; } = [];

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
        foreach (Model model in RenderWorld.Models)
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
                foreach (ref readonly Model.CopyPose copy in model.CopyPoses.AsSpan())
                    if (Sees(copy.Centre, copy.Radius))
                        Add(model, mesh, copy.Pose, copy.Centre, copy.Radius, shadows, eye);
            }
            else
                Add(model, mesh, model.Pose, model.Centre, model.Radius, shadows, eye);
        }
        if (purpose != DrawPurpose.StandingShadows)
            Particles.Gather(this, mask, shadows, eye);
        // Tall objects first: seen from above they hide others, which saves shading.
        _batches.Sort(static (a, b) => b.Call.Mesh.Bounds.Max.Y.CompareTo(a.Call.Mesh.Bounds.Max.Y));
        foreach (DrawBatch batch in _batches)
        {
            Reserve(batch.Count);
            Array.Copy(batch.Instances, 0, Instances, InstanceCount, batch.Count);
            Solid.Add(batch.Call with { First = InstanceCount, Count = batch.Count });
            InstanceCount += batch.Count;
        }
        Blended.Sort(static (a, b) => b.Order.CompareTo(a.Order));
    }

    /// <summary>Objects destroyed at the end of this frame are no longer rendered.</summary>
    private static bool IsLeaving(SceneObject? o)
    {
        for (; o != null; o = o.Parent)
            if (o.IsLeaving)
                return true;
        return false;
    }

    private static readonly Material Fallback = new();
    private static readonly Instance Nowhere = new() { Tint = Vector4.One };

    /// <summary>
    /// Reserves instances of a mesh's first part, with the colours of a material. The caller must set their
    /// transforms immediately, because the next call may reallocate the buffer.
    /// </summary>
    public Span<Instance> AddCopies(Mesh mesh, Material material, int count, bool shadows, float order)
    {
        ShaderKind shader = material.ShaderKind == ShaderKind.Glow ? ShaderKind.Solid : material.ShaderKind;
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
                // Particles can be anywhere.
                Lamps = shadows ? 0 : (1 << Lamps.Count) - 1,
                Moves = true,
                ShaderKind = shader,
                Texture = material.Main,
                TextureShift = material.TextureScaleShift,
                Second = material.Second,
                Order = order,
            }
        );
        Span<Instance> copies = Instances.AsSpan(InstanceCount, count);
        InstanceCount += count;
        Fill(ref copies[0], Nowhere, shader, material);
        copies[1..].Fill(copies[0]);
        return copies;
    }

    private void Add(
        Model model,
        Mesh mesh,
        in Instance pose,
        Vector3 centre,
        float radius,
        bool shadows,
        Vector3 eye
    )
    {
        Material[] materials = model.Drawn;
        if (mesh.BoneOf.Length == 0 && !Sees(pose, mesh.Bounds))
            return;
        int bones = mesh.BoneOf.Length > 0 ? AddBones(model) : -1;
        DrawCall call = new()
        {
            Mesh = mesh,
            Count = 1,
            Bones = bones,
            BoneRows = bones >= 0 ? BoneCount - bones : 0,
            Lamps = shadows ? 0 : LampsNear(centre, radius),
            Moves = !model.IsStanding,
            Order = Vector3.DistanceSquared(eye, centre),
        };
        for (int part = 0; part < mesh.Parts.Length; part++)
        {
            Material material = part < materials.Length ? materials[part] : Fallback;
            ShaderKind shader = material.ShaderKind;
            if (shader == ShaderKind.Invisible || mesh.Parts[part].Length == 0)
                continue;
            if (shadows && shader is ShaderKind.Transparent or ShaderKind.Disc or ShaderKind.Scars)
                continue;
            call.Part = part;
            if (shader == ShaderKind.Outline && !shadows)
                Add(call, shader, material, pose);
            if (shader is ShaderKind.Outline or ShaderKind.Glow || shadows && shader == ShaderKind.Silhouette)
                shader = ShaderKind.Solid;
            Add(call, shader, material, pose);
        }
    }

    private void Add(DrawCall call, ShaderKind shader, Material material, in Instance pose)
    {
        bool blended = shader is ShaderKind.Transparent or ShaderKind.Disc or ShaderKind.Scars;
        bool isSkin =
            material.Main == null && material.Skin != null && material.ShaderKind != ShaderKind.Glow;
        call.ShaderKind = shader;
        if (!blended && call.Bones < 0 && material.Main == null && !isSkin && shader != ShaderKind.Silhouette)
        {
            Fill(ref Batch(call).Add(), pose, shader, material);
            return;
        }
        Reserve(1);
        call.First = InstanceCount;
        call.Texture = isSkin ? material.Skin : material.Main;
        call.IsSkin = isSkin;
        call.TextureShift = isSkin ? material.SkinTiling : material.TextureScaleShift;
        call.ShowsThroughAll = material.ShowsThroughAll;
        call.Second =
            shader == ShaderKind.Silhouette
                ? material.Outline with
                {
                    W = 1 - material.SilhouetteClip,
                }
                : material.Second;
        (blended ? Blended : Solid).Add(call);
        Fill(ref Instances[InstanceCount++], pose, shader, material);
    }

    private static void Fill(ref Instance to, in Instance pose, ShaderKind shader, Material material)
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

    private int LampsNear(Vector3 centre, float radius)
    {
        int found = 0;
        for (int i = 0; i < Lamps.Count; i++)
        {
            float reach = radius + Lamps[i].W;
            if (Vector3.DistanceSquared(centre, Lamps[i].AsVector3()) < reach * reach)
                found |= 1 << i;
        }
        return found;
    }

    /// <summary>The batch for instances that differ from a call only in their poses and colours.</summary>
    private DrawBatch Batch(in DrawCall like)
    {
        DrawBatch? found = null;
        foreach (DrawBatch batch in like.Mesh.Batches)
            if (batch.Fits(like))
                found = batch;
        if (found == null)
        {
            // The combinations of lamps change with the view.
            if (like.Mesh.Batches.Count >= MostBatches)
                like.Mesh.Batches.RemoveAll(static batch => batch.Pass != _passes);
            like.Mesh.Batches.Add(found = new(like));
        }
        if (found.Pass != _passes)
        {
            found.Pass = _passes;
            found.Count = 0;
            _batches.Add(found);
        }
        return found;
    }

    private int AddBones(Model model)
    {
        int count = Math.Min(model.Limbs.Length, MostBones),
            first = BoneCount;
        while (first + count * 3 > Bones.Length)
            Array.Resize(ref Bones, Bones.Length * 2);
        Instance pose = new();
        for (int i = 0; i < count; i++)
        {
            pose.SetPose(model.Limbs[i].World);
            Bones[BoneCount++] = pose.X;
            Bones[BoneCount++] = pose.Y;
            Bones[BoneCount++] = pose.Z;
        }
        return first;
    }

    private void Reserve(int more)
    {
        while (InstanceCount + more > Instances.Length)
            Array.Resize(ref Instances, Instances.Length * 2);
    }

    private void SetPlanes(in Matrix4x4 m)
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

    private bool Sees(Vector3 centre, float radius)
    {
        Vector4 p = new(centre, 1);
        foreach (Vector4 plane in _planes)
            if (Vector4.Dot(plane, p) < -radius)
                return false;
        return true;
    }

    /// <summary>More exact than the bounding sphere, which for long objects is far too large.</summary>
    private bool Sees(in Instance pose, in Bounds bounds)
    {
        const float outline = 0.1f;
        foreach (Vector4 plane in _planes)
        {
            Vector4 along = pose.X * plane.X + pose.Y * plane.Y + pose.Z * plane.Z;
            Vector3 axes = along.AsVector3();
            float middle = Vector3.Dot(axes, bounds.Center) + along.W + plane.W,
                reach = Vector3.Dot(Vector3.Abs(axes), bounds.Extents);
            if (middle < -reach - outline)
                return false;
        }
        return true;
    }
}
