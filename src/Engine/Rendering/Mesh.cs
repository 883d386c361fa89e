using System.Numerics;

namespace Engine;

/// <summary>
/// Triangles with a colour at each corner. Each part is drawn with the material of the same number. Call
/// <see cref="Changed"/> after writing into the arrays.
/// </summary>
[Folder("models")]
public sealed class Mesh : Asset, IOwnFormat
{
    public Vector3[] Vertices { get; set; } = [];
    public Vector3[] Normals { get; set; } = [];
    public Color[] Colors { get; set; } = [];
    public Vector2[] Uv { get; set; } = [];

    /// <summary>Triples of vertex numbers, clockwise seen from outside, a list for each material.</summary>
    public int[][] Parts { get; set; } = [];

    public Bounds Bounds { get; set; }

    /// <summary>
    /// For meshes of rigid limbs: which bone moves a vertex, whose position is then given in that bone's space.
    /// </summary>
    public byte[] BoneOf { get; set; } = [];

    /// <summary>The bones' names, by which a model finds them below its object.</summary>
    public string[] BoneNames { get; set; } = [];

    /// <summary>The materials of a model that names none.</summary>
    public Material[] Materials { get; set; } = [];

    /// <summary>
    /// The same with fewer corners, for shadows and from afar; part for part and bone for bone. Made when first asked
    /// for: without a window nobody does.
    /// </summary>
    internal Mesh Far
    {
        get
        {
            if (_makeFar != null)
                (field, _makeFar) = (_makeFar(), null);
            return field ?? this;
        }
    }

    Func<Mesh>? _makeFar;

    internal uint Version { get; private set; }

    /// <summary>What the window's renderer keeps for this mesh.</summary>
    internal IDisposable? Buffers;

    /// <summary>Collects the copies to draw, see <see cref="DrawList"/>.</summary>
    internal readonly List<DrawBatch> Batches = new();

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

    static Asset IOwnFormat.Read(string path)
    {
        var palette = Assets.Get<Palette>("Palette");
        var mesh = ModelFile.Read(path, palette, Assets.Get<Mesh>);
        mesh._makeFar = () => ModelFile.Read(path, palette, name => Assets.Get<Mesh>(name).Far, 0.04f);
        return mesh;
    }
}
