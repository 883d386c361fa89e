using System.Numerics;

namespace Engine;

/// <summary>
/// Triangles with a colour at each corner. Each part is drawn with the material of the same number. Call
/// <see cref="Changed"/> after writing into the arrays.
/// </summary>
[Folder("models")]
public sealed class Mesh : Asset, IOwnFormat
{
    /// <summary>Smaller cuts of edges can't be seen from afar.</summary>
    const float FarBevel = 0.04f;

    Contents _contents = new();

    // Catalogues name far more models than a match shows: a file is read when its shape is first asked for, and again
    // after its shape was released. Without a file, or once code has changed the shape, there is nothing to read.
    Func<Mesh>? _read;
    Func<Mesh>? _readFar;
    bool _isRead = true;
    Mesh? _far;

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

    /// <summary>Triples of vertex numbers, clockwise seen from outside, a list for each material.</summary>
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
    /// For meshes of rigid limbs: which bone moves a vertex, whose position is then given in that bone's space.
    /// </summary>
    public byte[] BoneOf
    {
        get => Whole.BoneOf;
        set => Own.BoneOf = value;
    }

    /// <summary>The bones' names, by which a model finds them below its object.</summary>
    public string[] BoneNames
    {
        get => Whole.BoneNames;
        set => Own.BoneNames = value;
    }

    /// <summary>Ways in which it can bend: for each, how far every vertex moves at full strength.</summary>
    public Vector3[][] Shapes
    {
        get => Whole.Shapes;
        set => Own.Shapes = value;
    }

    /// <summary>The materials of a model that names none.</summary>
    public Material[] Materials
    {
        get => Whole.Materials;
        set => Own.Materials = value;
    }

    /// <summary>
    /// The same with fewer corners, for shadows and from afar; part for part and bone for bone. Made when first asked
    /// for: without a window nobody does.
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

    /// <summary>What the window's renderer keeps for this mesh.</summary>
    internal IDisposable? Buffers;

    /// <summary>Collects the copies to draw, see <see cref="DrawList"/>.</summary>
    internal readonly List<DrawBatch> Batches = new();

    Contents Whole
    {
        get
        {
            if (!_isRead)
                Complete();
            return _contents;
        }
    }

    /// <summary>To be changed: from now on it differs from its file.</summary>
    Contents Own
    {
        get
        {
            var contents = Whole;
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
        foreach (var v in Vertices)
            (low, high) = (Vector3.Min(low, v), Vector3.Max(high, v));
        Bounds = new((low + high) / 2, (high - low) / 2);
    }

    /// <summary>A mesh to bend and paint while others go on showing this one.</summary>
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

    /// <summary>Gives a <see cref="Copy"/> each of its shapes with a strength from 0 to 1.</summary>
    public void Bend(ReadOnlySpan<float> strengths)
    {
        Vector3[] vertices = Vertices;
        (Whole.Unbent ?? throw new InvalidOperationException("Only a copy bends")).CopyTo(vertices, 0);
        for (int shape = 0; shape < Math.Min(Shapes.Length, strengths.Length); shape++)
        for (int i = 0; i < vertices.Length; i++)
            vertices[i] += Shapes[shape][i] * strengths[shape];
        foreach (int[] part in Parts)
            for (int i = 0; i < part.Length; i += 3)
            {
                var (a, b, c) = (part[i], part[i + 1], part[i + 2]);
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
        var contents = _read!()._contents;
        // Copies and caches know materials by reference.
        _contents =
            _contents.Materials.Length > 0 ? contents with { Materials = _contents.Materials } : contents;
    }

    /// <summary>Drops the shape, in memory and on the graphics card, if it can be read again.</summary>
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
            _readFar = () => Read(path, name => Assets.Get<Mesh>(name).Far, FarBevel),
            _isRead = false,
        };

    /// <summary>A broken file is reported and shows nothing.</summary>
    static Mesh Read(string path, Func<string, Mesh> others, float leastBevel)
    {
        try
        {
            return ModelFile.Read(path, Assets.Get<Palette>("Palette"), others, leastBevel);
        }
        catch (Exception e) when (e is InvalidDataException or IOException or ContentException)
        {
            Library.Report(Path.GetRelativePath(Files.Content, path), 0, e.Message);
            return new();
        }
    }

    sealed record Contents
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
