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

    // Catalogues name far more models than a match shows: a file is read when its shape is first asked for.
    Func<Mesh>? _read;
    Func<Mesh>? _readFar;

    public Vector3[] Vertices
    {
        get => Whole.Vertices;
        set => Whole.Vertices = value;
    }

    public Vector3[] Normals
    {
        get => Whole.Normals;
        set => Whole.Normals = value;
    }

    public Color[] Colors
    {
        get => Whole.Colors;
        set => Whole.Colors = value;
    }

    public Vector2[] Uv
    {
        get => Whole.Uv;
        set => Whole.Uv = value;
    }

    /// <summary>Triples of vertex numbers, clockwise seen from outside, a list for each material.</summary>
    public int[][] Parts
    {
        get => Whole.Parts;
        set => Whole.Parts = value;
    }

    public Bounds Bounds
    {
        get => Whole.Bounds;
        set => Whole.Bounds = value;
    }

    /// <summary>
    /// For meshes of rigid limbs: which bone moves a vertex, whose position is then given in that bone's space.
    /// </summary>
    public byte[] BoneOf
    {
        get => Whole.BoneOf;
        set => Whole.BoneOf = value;
    }

    /// <summary>The bones' names, by which a model finds them below its object.</summary>
    public string[] BoneNames
    {
        get => Whole.BoneNames;
        set => Whole.BoneNames = value;
    }

    /// <summary>Ways in which it can bend: for each, how far every vertex moves at full strength.</summary>
    public Vector3[][] Shapes
    {
        get => Whole.Shapes;
        set => Whole.Shapes = value;
    }

    /// <summary>The materials of a model that names none.</summary>
    public Material[] Materials
    {
        get => Whole.Materials;
        set => Whole.Materials = value;
    }

    /// <summary>
    /// The same with fewer corners, for shadows and from afar; part for part and bone for bone. Made when first asked
    /// for: without a window nobody does.
    /// </summary>
    internal Mesh Far
    {
        get
        {
            if (_readFar is { } read)
            {
                _readFar = null;
                field = read();
            }
            return field ?? this;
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
            if (_read != null)
                Complete();
            return _contents;
        }
    }

    public void Changed()
    {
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
        if (_read is not { } read)
            return;
        _read = null;
        _contents = read()._contents;
    }

    static Asset IOwnFormat.Read(string path) =>
        new Mesh
        {
            _read = () => Read(path, Assets.Get<Mesh>, 0),
            _readFar = () => Read(path, name => Assets.Get<Mesh>(name).Far, FarBevel),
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
