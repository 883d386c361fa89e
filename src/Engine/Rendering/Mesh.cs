using System.Numerics;

namespace Engine;

/// <summary>
/// Triangles with vertex colours. Each part uses the material with the same index. Call <see cref="Changed"/> after
/// modifying the arrays.
/// </summary>
[Folder("models")]
public sealed class Mesh : Asset, IOwnFormat
{
    /// <summary>In metres; what is smaller is omitted in the distance.</summary>
    private const float FarDetail = 0.04f;

    private Contents _contents = new();

    // Catalogues name far more models than a match shows, so a file is loaded when its mesh is first needed, and
    // again after Release. Null without a file, or after code has modified the mesh.
    private Func<Mesh>? _read;
    private Func<Mesh>? _readFar;
    private bool _isRead = true;
    private Mesh? _far;

    public Vector3[] Vertices
    {
        get => Whole.Vertices;
        set => Own.Vertices = value;
    }

    public Vector3[] Normals
    {
        get => Whole.Normals;
        set => Own.Normals = value;
    }

    public Color[] Colors
    {
        get => Whole.Colors;
        set => Own.Colors = value;
    }

    public Vector2[] Uv
    {
        get => Whole.Uv;
        set => Own.Uv = value;
    }

    /// <summary>Vertex indices of the triangles, clockwise seen from outside, one list per material.</summary>
    public int[][] Parts
    {
        get => Whole.Parts;
        set => Own.Parts = value;
    }

    public Bounds Bounds
    {
        get => Whole.Bounds;
        set => Own.Bounds = value;
    }

    /// <summary>
    /// For meshes with rigid bones: the bone of each vertex. The vertex positions are in that bone's space.
    /// </summary>
    public byte[] BoneOf
    {
        get => Whole.BoneOf;
        set => Own.BoneOf = value;
    }

    /// <summary>The names by which a model finds the bones below its object.</summary>
    public string[] BoneNames
    {
        get => Whole.BoneNames;
        set => Own.BoneNames = value;
    }

    /// <summary>Blend shapes: the offset of every vertex at full strength.</summary>
    public Vector3[][] Shapes
    {
        get => Whole.Shapes;
        set => Own.Shapes = value;
    }

    /// <summary>The default materials of models with this mesh.</summary>
    public Material[] Materials
    {
        get => Whole.Materials;
        set => Own.Materials = value;
    }

    /// <summary>
    /// A simplified version for shadows and distant views, with the same parts and bones. Created on first use,
    /// because it is not needed without a window.
    /// </summary>
    internal Mesh Far
    {
        get
        {
            if (_far == null && _readFar != null)
                _far = _readFar();
            return _far ?? this;
        }
    }

    internal uint Version { get; private set; }

    /// <summary>The renderer's GPU buffers for this mesh.</summary>
    internal IDisposable? Buffers;

    /// <summary>The batches of the current <see cref="DrawList"/>.</summary>
    internal readonly List<DrawBatch> Batches = [];

    private Contents Whole
    {
        get
        {
            if (!_isRead)
                Complete();
            return _contents;
        }
    }

    /// <summary>The data for modification: from now on it differs from the file.</summary>
    private Contents Own
    {
        get
        {
            Contents contents = Whole;
            _read = null;
            return contents;
        }
    }

    public void Changed()
    {
        _ = Own;
        Version++;
        if (Vertices.Length == 0)
            return;
        Vector3 low = Vertices[0],
            high = low;
        foreach (Vector3 v in Vertices)
            (low, high) = (Vector3.Min(low, v), Vector3.Max(high, v));
        Bounds = new((low + high) / 2, (high - low) / 2);
    }

    /// <summary>A copy that can be deformed and painted independently.</summary>
    public Mesh Copy() =>
        new()
        {
            _contents = Whole with
            {
                Vertices = [.. Vertices],
                Normals = [.. Normals],
                Colors = Colors.Length == Vertices.Length ? [.. Colors] : new Color[Vertices.Length],
                Unbent = Whole.Unbent ?? Vertices,
            },
        };

    /// <summary>Deforms a <see cref="Copy"/> by blend shapes, each with a weight from 0 to 1.</summary>
    public void Bend(ReadOnlySpan<float> strengths)
    {
        Vector3[] vertices = Vertices;
        (Whole.Unbent ?? throw new InvalidOperationException("Only a copy can be deformed")).CopyTo(
            vertices,
            0
        );
        for (int shape = 0; shape < Math.Min(Shapes.Length, strengths.Length); shape++)
        for (int i = 0; i < vertices.Length; i++)
            vertices[i] += Shapes[shape][i] * strengths[shape];
        foreach (int[] part in Parts)
            for (int i = 0; i < part.Length; i += 3)
            {
                (int a, int b, int c) = (part[i], part[i + 1], part[i + 2]);
                Vector3 normal = Vector3.Cross(vertices[b] - vertices[a], vertices[c] - vertices[a]);
                if (normal != default)
                    Normals[a] = Normals[b] = Normals[c] = Vector3.Normalize(normal);
            }
        Changed();
    }

    internal override void Complete()
    {
        if (_isRead)
            return;
        _isRead = true;
        Contents contents = _read!()._contents;
        // Copies and caches refer to the materials, so the same instances are kept.
        _contents =
            _contents.Materials.Length > 0 ? contents with { Materials = _contents.Materials } : contents;
    }

    /// <summary>Frees the data in memory and on the GPU if it can be loaded again.</summary>
    internal void Release()
    {
        if (_read == null || !_isRead)
            return;
        _isRead = false;
        _contents = new() { Materials = _contents.Materials };
        Batches.Clear();
        Buffers?.Dispose();
        _far?.Buffers?.Dispose();
        _far = null;
    }

    static Asset IOwnFormat.Read(string path) =>
        new Mesh
        {
            _read = () => Read(path, Assets.Get<Mesh>, 0),
            _readFar = () => Read(path, name => Assets.Get<Mesh>(name).Far, FarDetail),
            _isRead = false,
        };

    /// <summary>A broken file is reported and gives an empty mesh.</summary>
    private static Mesh Read(string path, Func<string, Mesh> others, float leastDetail)
    {
        try
        {
            return ModelFile.Read(path, Assets.Get<Palette>("Palette"), others, leastDetail);
        }
        catch (Exception e) when (e is InvalidDataException or IOException or ContentException)
        {
            ContentLoader.Report(Path.GetRelativePath(Files.Content, path), 0, e.Message);
            return new();
        }
    }

    private sealed record Contents
    {
        public Vector3[] Vertices = [];
        public Vector3[] Normals = [];
        public Color[] Colors = [];
        public Vector2[] Uv = [];
        public int[][] Parts = [];
        public Bounds Bounds;
        public byte[] BoneOf = [];
        public string[] BoneNames = [];
        public Material[] Materials = [];
        public Vector3[][] Shapes = [];
        public Vector3[]? Unbent;
    }
}
