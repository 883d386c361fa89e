/*
 * Build stretches the mesh over the rectangle and emits its vertices and triangles, tinted by the
 * material. CopyMaterial gives the element a private material, so parameter changes don't reach
 * other users of the shared one. The numbered properties read and write the override arrays, which
 * stay the source of truth: Write stores a value there first and then passes it to the copy. When
 * a new copy is made, the stored values are applied to it again.
 */
namespace Game.UI;

/// <summary>
/// Renders a mesh scaled to its rectangle, with its own copy of a material whose parameters can be set by name. The
/// material's colour tints the mesh, and its fade parameter multiplies the opacity.
/// </summary>
public sealed class CustomMeshUIElement : Shape
{
    /// <summary>Overrides a named material parameter.</summary>
    public sealed class Override
    {
        public string name = "";
        public Vector4 value;
    }

    [Authored]
    private Texture? _texture;

    [Authored]
    private Mesh? _mesh;

    /// <summary>Canvas units per mesh unit.</summary>
    [Authored]
    private float _scaleFactor = 1;

    /// <summary>Centres the mesh, wherever its origin is.</summary>
    [Authored]
    private bool _ignoreMeshPivot;

    /// <summary>The shared material; the element renders with a copy.</summary>
    [Authored]
    private Material? _mat_original;

    // At most five floats (of which X is used), two vectors and a colour.
    [Authored]
    private Override[] _floats = [];

    [Authored]
    private Override[] _vectors = [];

    [Authored]
    private Override? _tint;

    /// <summary>
    /// The shared material that the current copy was made from, not the copy itself.
    /// </summary>
    private Material? _copied;

    public override Texture? Texture => _texture;

    public Mesh? Mesh
    {
        get => _mesh;
        set
        {
            // Assigning the same mesh again doesn't trigger a rebuild.
            if (_mesh == value)
                return;
            _mesh = value;
            Changed();
        }
    }

    public float MatFloatValue1
    {
        get => Read(_floats, 0).X;
        set => Write(_floats, 0, new(value, 0, 0, 0));
    }

    public float MatFloatValue2
    {
        get => Read(_floats, 1).X;
        set => Write(_floats, 1, new(value, 0, 0, 0));
    }

    public float MatFloatValue3
    {
        get => Read(_floats, 2).X;
        set => Write(_floats, 2, new(value, 0, 0, 0));
    }

    public float MatFloatValue4
    {
        get => Read(_floats, 3).X;
        set => Write(_floats, 3, new(value, 0, 0, 0));
    }

    public float MatFloatValue5
    {
        get => Read(_floats, 4).X;
        set => Write(_floats, 4, new(value, 0, 0, 0));
    }

    public Vector4 MatVectorValue1
    {
        get => Read(_vectors, 0);
        set => Write(_vectors, 0, value);
    }

    public Vector4 MatVectorValue2
    {
        get => Read(_vectors, 1);
        set => Write(_vectors, 1, value);
    }

    public Color MatColorValue1
    {
        // Without a tint override, reading gives the default colour and writing does nothing.
        get => _tint is { value: var c } ? new(c.X, c.Y, c.Z, c.W) : default;
        set
        {
            if (_tint != null)
                Write(_tint, new(value.R, value.G, value.B, value.A));
        }
    }

    /// <summary>The material copy of this element.</summary>
    internal Material? OwnMaterial
    {
        get
        {
            // Makes the copy on demand, so callers needn't wait for OnWake or the next frame.
            CopyMaterial();
            return Material;
        }
    }

    public void SetTexture(Texture? texture)
    {
        if (_texture == texture)
            return;
        _texture = texture;
        Changed();
    }

    protected override void OnWake()
    {
        IsTarget = false;
        CopyMaterial();
    }

    protected override void OnFrame() => CopyMaterial();

    private void CopyMaterial()
    {
        // Copies once for each source material. As this runs every frame, replacing _mat_original
        // is noticed on the next one.
        if (_copied == _mat_original || !_mat_original.Exists())
            return;
        _copied = _mat_original;
        Material = _mat_original.Copy();
        foreach (Override number in _floats)
            Write(number, number.value);
        foreach (Override vector in _vectors)
            Write(vector, vector.value);
        if (_tint != null)
            Write(_tint, _tint.value);
    }

    /// <summary>
    /// Missing entries read as zero: with three floats authored, MatFloatValue4 returns 0. Writes
    /// to them are ignored.
    /// </summary>
    private static Vector4 Read(Override[] all, int index) => index < all.Length ? all[index].value : default;

    private void Write(Override[] all, int index, Vector4 value)
    {
        if (index < all.Length)
            Write(all[index], value);
    }

    private void Write(Override into, Vector4 value)
    {
        // Stored even if there is no material yet, so that CopyMaterial can apply it later.
        into.value = value;
        if (into.name == "" || !Material.Exists())
            return;
        int id = Engine.Material.Id(into.name);
        // Floats are recognised by being the same object as an entry of _floats, so an override
        // must not be shared between the arrays.
        if (Array.IndexOf(_floats, into) >= 0)
            Material.Set(id, value.X);
        else
            Material.Set(id, value);
        // Build bakes the material's colour and fade into the vertices, so a new parameter value
        // needs a rebuild.
        Changed();
    }

    protected override void Build(ShapeMesh m)
    {
        if (_mesh is not { Parts.Length: > 0 } mesh)
            return;
        Rect rect = Rect.Rect;
        Vector2 size = new(mesh.Bounds.Size.X, mesh.Bounds.Size.Y);
        // A mesh 2 units wide in a rectangle 100 wide gets a scale of 50. An axis without extent
        // keeps 1, which avoids a division by zero.
        Vector2 scale = new(size.X > 0 ? rect.Width / size.X : 1, size.Y > 0 ? rect.Height / size.Y : 1);
        Vector2 shift = Vector2.Zero;
        // Moves the scaled mesh centre to the middle of the rectangle. With pivot X 0, width 100,
        // scale 50 and a mesh centre at 0.5, the shift is 50 - 25 = 25, and the centre lands at 25
        // + 25 = 50.
        if (_ignoreMeshPivot)
            shift =
                (new Vector2(0.5f) - Rect.Pivot) * rect.Size
                - scale * new Vector2(mesh.Bounds.Center.X, mesh.Bounds.Center.Y);
        Color tint = Material.Exists() ? Material.Color : Color.White;
        if (Material.Exists())
            tint.A *= Material.Get<float>(Engine.Material.FadeId);
        // Colours and texture coordinates may be shorter than the vertex list; the rest get white
        // and the default coordinate.
        for (int i = 0; i < mesh.Vertices.Length; i++)
            m.AddVertex(
                shift + scale * new Vector2(mesh.Vertices[i].X, mesh.Vertices[i].Y),
                (i < mesh.Colors.Length ? mesh.Colors[i] : Color.White) * tint,
                i < mesh.Uv.Length ? mesh.Uv[i] : default
            );
        // Only the first part of the mesh is drawn.
        int[] corners = mesh.Parts[0];
        // An incomplete triple at the end is skipped: 7 indices give two triangles.
        for (int i = 0; i + 2 < corners.Length; i += 3)
            m.AddTriangle(corners[i], corners[i + 1], corners[i + 2]);
    }

    public void SetNativeSize()
    {
        if (_mesh == null)
            return;
        // Both anchors must meet in one point, so that the size no longer depends on the parent.
        Rect.Pivot = Rect.AnchorMin = Rect.AnchorMax = new(0.5f);
        Rect.Size = new Vector2(_mesh.Bounds.Size.X, _mesh.Bounds.Size.Y) * _scaleFactor;
    }
}
