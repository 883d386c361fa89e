namespace Game.UI;

/// <summary>
/// Renders a small 3D mesh in the UI, slightly rotated and lit from above. It has the height of its rectangle and its
/// colour. Uses the painter's algorithm, which is sufficient for extruded shapes.
/// </summary>
public sealed class MeshHolder : Shape
{
    private readonly record struct Corner(Vector2 Place, Color Color);

    /// <summary>Rotation in degrees about the vertical and horizontal axes.</summary>
    [Authored]
    private Vector2 _turn = new(16, 14);

    /// <summary>Horizontal offset per unit of height, as in italic letters.</summary>
    [Authored]
    private float _slant = 0.16f;

    /// <summary>
    /// Colours of the front's lower edge and of the sides. They are multiplied by the colour of the shape.
    /// </summary>
    [Authored]
    private Color _footColor = Color.White;

    [Authored]
    private Color _sideColor = Color.White;

    /// <summary>
    /// Width in canvas units over which the edges fade, for antialiasing. Use 0 for transparent meshes, where the
    /// fringes would overlap visibly.
    /// </summary>
    [Authored]
    private float _fringe = 1.1f;

    private Mesh? _mesh;

    public Mesh? Mesh
    {
        get => _mesh;
        set
        {
            _mesh = value;
            Changed();
        }
    }

    protected override void OnWake() => IsTarget = false;

    protected override void Build(ShapeMesh m)
    {
        if (_mesh is not { Bounds.Size.Y: > 0 } mesh)
            return;
        Vector3 middle = mesh.Bounds.Center;
        float height = mesh.Bounds.Size.Y;
        Matrix4x4 turn =
            Matrix4x4.CreateRotationY(float.DegreesToRadians(_turn.X))
            * Matrix4x4.CreateRotationX(float.DegreesToRadians(_turn.Y));
        IOrderedEnumerable<int[]> faces = mesh
            .Parts.SelectMany(corners => corners.Chunk(3))
            .Where(face => Vector3.TransformNormal(mesh.Normals[face[0]], turn).Z < 0)
            .OrderByDescending(face => face.Sum(corner => mesh.Vertices[corner].Z));
        foreach (int[] face in faces)
            AddFace(m, Array.ConvertAll(face, Project));

        Corner Project(int corner)
        {
            Vector3 own = (mesh.Vertices[corner] - middle) / height,
                seen = Vector3.Transform(own, turn),
                normal = mesh.Normals[corner];
            Color side = Color.Lerp(Color.Black, _sideColor, 0.85f + 0.15f * normal.Y),
                front = Color.Lerp(_footColor, Color.White, own.Y + 0.5f);
            return new(
                Rect.Rect.Center + Rect.Rect.Height * new Vector2(seen.X + _slant * seen.Y, seen.Y),
                Color.Lerp(side, front, -normal.Z)
            );
        }
    }

    private void AddFace(ShapeMesh m, Corner[] face)
    {
        int first = m.VertexCount;
        foreach (Corner corner in face)
            m.AddVertex(corner.Place, corner.Color);
        m.AddTriangle(first, first + 1, first + 2);
        for (int i = 0; i < face.Length; i++)
        {
            int next = (i + 1) % face.Length;
            Corner from = face[i],
                to = face[next];
            Vector2 along = to.Place - from.Place;
            if (along == Vector2.Zero)
                continue;
            Vector2 outwards = _fringe * Vector2.Normalize(new(along.Y, -along.X));
            if (Vector2.Dot(outwards, face[(i + 2) % face.Length].Place - from.Place) > 0)
                outwards = -outwards;
            int outer = m.AddVertex(from.Place + outwards, from.Color.WithAlpha(0));
            m.AddVertex(to.Place + outwards, to.Color.WithAlpha(0));
            m.AddTriangle(first + i, first + next, outer + 1);
            m.AddTriangle(first + i, outer + 1, outer);
        }
    }
}
