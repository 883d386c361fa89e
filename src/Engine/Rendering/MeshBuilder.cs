using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Combines flat-shaded shapes into one mesh. Shapes are transformed by <see cref="Place"/> and get the current <see
/// cref="Color"/>, material index <see cref="Part"/> and <see cref="Bone"/>.
/// </summary>
public sealed class MeshBuilder
{
    private readonly List<Vector3> _vertices = new(),
        _normals = new();
    private readonly List<Color> _colors = [];
    private readonly List<Vector2> _uv = [];
    private readonly List<byte> _bones = [];
    private readonly List<List<int>> _parts = [];
    private readonly List<Block> _blocks = [];

    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;
    public Color Color { get; set; } = new(1, 1, 1, 1);
    public int Part { get; set; }
    public byte Bone { get; set; }

    /// <summary>
    /// Smaller bevels, and the sides of what stands out less, are omitted: they are invisible in the distance, but
    /// make up most of the triangles.
    /// </summary>
    public float LeastDetail { get; set; }
    public int VertexCount => _vertices.Count;

    /// <summary>Adds a triangle, clockwise seen from outside.</summary>
    public void Triangle(Vector3 a, Vector3 b, Vector3 c) => Triangle(a, b, c, default, default, default);

    /// <summary>Adds a triangle with texture coordinates.</summary>
    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Vector2 uvA, Vector2 uvB, Vector2 uvC)
    {
        (a, b, c) = (Vector3.Transform(a, Place), Vector3.Transform(b, Place), Vector3.Transform(c, Place));
        if (Place.GetDeterminant() < 0)
            (b, c, uvB, uvC) = (c, b, uvC, uvB);
        Vector3 normal = Vector3.Cross(b - a, c - a);
        float area = normal.Length();
        if (area < 1e-9f)
            return;
        normal /= area;
        while (_parts.Count <= Part)
            _parts.Add(new());
        AddCorner(a, normal, uvA);
        AddCorner(b, normal, uvB);
        AddCorner(c, normal, uvC);
    }

    private void AddCorner(Vector3 at, Vector3 normal, Vector2 uv)
    {
        _parts[Part].Add(_vertices.Count);
        _vertices.Add(at);
        _normals.Add(normal);
        _colors.Add(Color);
        _uv.Add(uv);
        _bones.Add(Bone);
    }

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>Adds a box with edges and corners chamfered by <paramref name="bevel"/> metres.</summary>
    public void Box(Vector3 centre, Vector3 size, float bevel = 0, bool bottom = true)
    {
        if (bevel < LeastDetail)
            bevel = 0;
        Vector3 h = Vector3.Abs(size) / 2;
        float b = Math.Clamp(bevel, 0, Math.Min(h.X, Math.Min(h.Y, h.Z)) * 0.98f);

        // Other materials can be transparent, so only boxes of the first one hide what is inside them.
        if (Part == 0 && Matrix4x4.Invert(Matrix4x4.CreateTranslation(centre) * Place, out Matrix4x4 toBox))
            _blocks.Add(new(toBox, h - new Vector3(b * 0.5f)));

        // The corner of the face on side `s` of `axis`, on the sides u and v of the other two axes.
        Vector3 Corner(int axis, int s, int u, int v)
        {
            Vector3 p = default;
            int next = (axis + 1) % 3,
                last = (axis + 2) % 3;
            p[axis] = s * h[axis];
            p[next] = u * (h[next] - b);
            p[last] = v * (h[last] - b);
            return centre + p;
        }

        for (int axis = 0; axis < 3; axis++)
        {
            for (int s = -1; s <= 1; s += 2)
            {
                if (axis == 1 && s < 0 && !bottom)
                    continue;
                Vector3 p = Corner(axis, s, -1, -1),
                    q = Corner(axis, s, 1, -1),
                    r = Corner(axis, s, 1, 1),
                    t = Corner(axis, s, -1, 1);
                if (s > 0)
                    Quad(p, q, r, t);
                else
                    Quad(p, t, r, q);
            }
            if (b <= 0)
                continue;
            int next = (axis + 1) % 3;
            for (int s = -1; s <= 1; s += 2)
            for (int t = -1; t <= 1; t += 2)
            {
                if (!bottom && (axis == 1 && s < 0 || next == 1 && t < 0))
                    continue;
                Vector3 p0 = Corner(axis, s, t, -1),
                    p1 = Corner(axis, s, t, 1),
                    q0 = Corner(next, t, -1, s),
                    q1 = Corner(next, t, 1, s);
                if (s * t > 0)
                    Quad(p0, q0, q1, p1);
                else
                    Quad(p0, p1, q1, q0);
            }
        }
        if (b <= 0)
            return;
        for (int i = -1; i <= 1; i += 2)
        for (int j = bottom ? -1 : 1; j <= 1; j += 2)
        for (int k = -1; k <= 1; k += 2)
        {
            Vector3 p = Corner(0, i, j, k),
                q = Corner(1, j, k, i),
                r = Corner(2, k, i, j);
            if (i * j * k > 0)
                Triangle(p, q, r);
            else
                Triangle(p, r, q);
        }
    }

    /// <summary>Extrudes a polygon along z, centred, with chamfered edges.</summary>
    public void Prism(IReadOnlyList<Vector2> outline, float depth, float bevel = 0)
    {
        if (bevel < LeastDetail)
            bevel = 0;
        Vector2[] points = CounterClockwise(outline);
        int n = points.Length;
        Vector2[] inner = bevel > 0 ? Shrink(points, bevel) : points;
        float half = depth / 2,
            edge = Math.Max(half - bevel, 0);
        List<(int, int, int)> triangles = Ears(inner);
        foreach ((int a, int b, int c) in triangles)
        {
            Triangle(new(inner[a], half), new(inner[b], half), new(inner[c], half));
            Triangle(new(inner[a], -half), new(inner[c], -half), new(inner[b], -half));
        }
        for (int i = 0; i < n; i++)
        {
            int k = (i + 1) % n;
            Quad(new(points[i], -edge), new(points[k], -edge), new(points[k], edge), new(points[i], edge));
            if (bevel <= 0)
                continue;
            Quad(new(points[i], edge), new(points[k], edge), new(inner[k], half), new(inner[i], half));
            Quad(new(points[k], -edge), new(points[i], -edge), new(inner[i], -half), new(inner[k], -half));
        }
    }

    /// <summary>
    /// Adds the outer side of a prism, with texture coordinates: once across the texture, and along the outline once
    /// per metre, rounded so that the texture closes without a seam.
    /// </summary>
    public void Belt(IReadOnlyList<Vector2> outline, float width)
    {
        Vector2[] points = CounterClockwise(outline);
        int n = points.Length;
        float length = 0,
            way = 0,
            half = width / 2;
        for (int i = 0; i < n; i++)
            length += Vector2.Distance(points[i], points[(i + 1) % n]);
        float perMetre = Math.Max(MathF.Round(length), 1) / length;
        for (int i = 0; i < n; i++)
        {
            Vector2 p = points[i],
                q = points[(i + 1) % n];
            float from = way * perMetre;
            way += Vector2.Distance(p, q);
            float to = way * perMetre;
            Vector3 a = new(p, -half),
                b = new(q, -half),
                c = new(q, half),
                d = new(p, half);
            Triangle(a, b, c, new(0, from), new(0, to), new(1, to));
            Triangle(a, c, d, new(0, from), new(1, to), new(1, from));
        }
    }

    /// <summary>
    /// Rotates a profile of radius and height, from bottom to top, about the y axis. Open ends are capped; a closed
    /// profile makes a ring.
    /// </summary>
    public void Lathe(IReadOnlyList<Vector2> profile, int sides, bool ring = false)
    {
        sides = Math.Clamp(sides, 3, 64);
        Vector3 At(Vector2 p, int side)
        {
            float a = MathF.Tau * (side + 0.5f) / sides;
            return new(p.X * Trig.Sin(a), p.Y, p.X * Trig.Cos(a));
        }
        int last = ring ? profile.Count : profile.Count - 1;
        for (int side = 0; side < sides; side++)
        {
            for (int i = 0; i < last; i++)
            {
                Vector2 low = profile[i],
                    high = profile[(i + 1) % profile.Count];
                Quad(At(low, side), At(low, side + 1), At(high, side + 1), At(high, side));
            }
            if (ring)
                continue;
            Vector2 foot = profile[0],
                head = profile[^1];
            if (foot.X > 0)
                Triangle(new(0, foot.Y, 0), At(foot, side + 1), At(foot, side));
            if (head.X > 0)
                Triangle(new(0, head.Y, 0), At(head, side), At(head, side + 1));
        }
    }

    /// <summary>Adds an upright cylinder or cone, centred, with chamfered rims.</summary>
    public void Cylinder(float radius, float height, int sides = 10, float bevel = 0, float? topRadius = null)
    {
        float top = topRadius ?? radius,
            h = height / 2;
        if (bevel > 0 && bevel >= LeastDetail)
            Lathe(
                [
                    new(Math.Max(radius - bevel, 0), -h),
                    new(radius, -h + bevel),
                    new(top, h - bevel),
                    new(Math.Max(top - bevel, 0), h),
                ],
                sides
            );
        else
            Lathe([new(radius, -h), new(top, h)], sides);
    }

    /// <summary>
    /// Adds another mesh. Its material indices are offset by <see cref="Part"/>, its colours multiplied by <see
    /// cref="Color"/>.
    /// </summary>
    public void Add(Mesh mesh)
    {
        int part = Part;
        Color color = Color;
        byte bone = Bone;
        for (int p = 0; p < mesh.Parts.Length; p++)
        {
            Part = part + p;
            int[] list = mesh.Parts[p];
            for (int i = 0; i + 2 < list.Length; i += 3)
            {
                Color c = mesh.Colors.Length > 0 ? mesh.Colors[list[i]] : new(1, 1, 1, 1);
                Color = new(c.R * color.R, c.G * color.G, c.B * color.B, c.A * color.A);
                if (mesh.BoneOf.Length > 0)
                    Bone = (byte)(bone + mesh.BoneOf[list[i]]);
                Vector2 Uv(int corner) => mesh.Uv.Length > 0 ? mesh.Uv[list[i + corner]] : default;
                Triangle(
                    mesh.Vertices[list[i]],
                    mesh.Vertices[list[i + 1]],
                    mesh.Vertices[list[i + 2]],
                    Uv(0),
                    Uv(1),
                    Uv(2)
                );
            }
        }
        (Part, Color, Bone) = (part, color, bone);
    }

    /// <summary>Darkens vertices below <paramref name="height"/>, most at the ground, as ambient occlusion.</summary>
    public void ShadeGround(float height, float darkness)
    {
        for (int i = 0; i < _vertices.Count; i++)
        {
            float f = 1 - darkness * Math.Clamp(1 - _vertices[i].Y / height, 0, 1);
            Color c = _colors[i];
            _colors[i] = new(c.R * f, c.G * f, c.B * f, c.A);
        }
    }

    /// <summary>
    /// Removes faces inside a solid box, which are never visible; with <paramref name="onGround"/> also those on the
    /// ground.
    /// </summary>
    public void DropHidden(bool onGround)
    {
        foreach (List<int> part in _parts)
        {
            // Thin strips of light are parts of their own, and would get gaps.
            float height = part == _parts[0] ? LeastDetail * 0.75f : 0;
            int kept = 0;
            for (int i = 0; i < part.Count; i += 3)
            {
                if (IsHidden(part[i], onGround, height))
                    continue;
                for (int k = 0; k < 3; k++)
                    part[kept + k] = part[i + k];
                kept += 3;
            }
            part.RemoveRange(kept, part.Count - kept);
        }
    }

    private bool IsHidden(int first, bool onGround, float height)
    {
        Vector3 a = _vertices[first],
            b = _vertices[first + 1],
            c = _vertices[first + 2],
            normal = _normals[first];
        if (onGround && normal.Y < -0.9f && Math.Max(a.Y, Math.Max(b.Y, c.Y)) < 0.05f)
            return true;
        Vector3 middle = (a + b + c) / 3;
        // The sides of what stands out of a box are hidden inside the box enlarged by that height.
        Vector3 off = normal * (height + 0.002f);
        a = Vector3.Lerp(a, middle, 0.01f) + off;
        b = Vector3.Lerp(b, middle, 0.01f) + off;
        c = Vector3.Lerp(c, middle, 0.01f) + off;
        foreach (ref readonly Block block in CollectionsMarshal.AsSpan(_blocks))
            if (block.Holds(a, height) && block.Holds(b, height) && block.Holds(c, height))
                return true;
        return false;
    }

    private readonly struct Block(Matrix4x4 toBox, Vector3 half)
    {
        public bool Holds(Vector3 p, float margin)
        {
            p = Vector3.Abs(Vector3.Transform(p, toBox)) - new Vector3(margin);
            return p.X <= half.X && p.Y <= half.Y && p.Z <= half.Z;
        }
    }

    public Mesh Build(string name = "")
    {
        int[] used = _parts.SelectMany(p => p).ToArray();
        int next = 0;
        Mesh mesh = new()
        {
            AssetName = name,
            Vertices = Array.ConvertAll(used, i => _vertices[i]),
            Normals = Array.ConvertAll(used, i => _normals[i]),
            Colors = Array.ConvertAll(used, i => _colors[i]),
            Uv = _uv.Exists(uv => uv != default) ? Array.ConvertAll(used, i => _uv[i]) : [],
            Parts = _parts.ConvertAll(p => p.ConvertAll(_ => next++).ToArray()).ToArray(),
            BoneOf = _bones.Exists(b => b > 0) ? Array.ConvertAll(used, i => _bones[i]) : [],
        };
        mesh.Changed();
        return mesh;
    }

    private static Vector2[] CounterClockwise(IReadOnlyList<Vector2> outline)
    {
        int n = outline.Count;
        if (n < 3)
            throw new ArgumentException("An outline needs three points or more");
        float area = 0;
        for (int i = 0; i < n; i++)
            area += Cross(outline[i], outline[(i + 1) % n]);
        Vector2[] points = new Vector2[n];
        for (int i = 0; i < n; i++)
            points[i] = outline[area > 0 ? i : n - 1 - i];
        return points;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private static Vector2[] Shrink(Vector2[] points, float by)
    {
        int n = points.Length;
        Vector2[] inner = new Vector2[n];
        for (int i = 0; i < n; i++)
        {
            Vector2 p = points[i],
                before = Vector2.Normalize(p - points[(i + n - 1) % n]),
                after = Vector2.Normalize(points[(i + 1) % n] - p);
            Vector2 a = new(-before.Y, before.X),
                b = new(-after.Y, after.X); // inwards, for a counter-clockwise outline
            Vector2 middle = a + b;
            float sharp = Math.Max(middle.LengthSquared() / 2, 0.35f);
            inner[i] = p + middle * (by / sharp);
        }
        return inner;
    }

    private static List<(int, int, int)> Ears(Vector2[] p)
    {
        List<int> left = Enumerable.Range(0, p.Length).ToList();
        List<(int, int, int)> found = [];
        while (left.Count > 3)
        {
            int ear = -1;
            for (int i = 0; i < left.Count && ear < 0; i++)
            {
                int a = left[(i + left.Count - 1) % left.Count],
                    b = left[i],
                    c = left[(i + 1) % left.Count];
                if (Cross(p[b] - p[a], p[c] - p[b]) <= 1e-9f)
                    continue;
                if (!left.Exists(o => o != a && o != b && o != c && Inside(p[o], p[a], p[b], p[c])))
                    ear = i;
            }
            if (ear < 0)
                ear = 0; // self-intersecting polygon: continue with any vertex
            found.Add((left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]));
            left.RemoveAt(ear);
        }
        found.Add((left[0], left[1], left[2]));
        return found;
    }

    private static bool Inside(Vector2 o, Vector2 a, Vector2 b, Vector2 c) =>
        Cross(b - a, o - a) >= 0 && Cross(c - b, o - b) >= 0 && Cross(a - c, o - c) >= 0;
}
