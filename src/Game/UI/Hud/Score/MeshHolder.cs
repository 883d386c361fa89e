namespace Game.UI;

/// <summary>
/// Shows a small solid on the screen: turned a little, lit from above, as high as its rectangle and in its colour.
/// Far faces are painted first, which does for what is cut from a slab.
/// </summary>
public sealed class MeshHolder : Shape
{
    private readonly record struct Corner(Vector2 Place, Color Color);

    /// <summary>Degrees about the upright and the level axis.</summary>
    [Authored]
    private Vector2 _turn = new(16, 14);

    /// <summary>To the right for each unit up, as slanted letters have it.</summary>
    [Authored]
    private float _slant = 0.16f;

    /// <summary>Of the front at its foot, and of the sides; they multiply the colour.</summary>
    [Authored]
    private Color _footColor = Color.White;

    [Authored]
    private Color _sideColor = Color.White;

    /// <summary>Canvas units over which the edges fade, to be smooth. 0 for what is seen through: they overlap.</summary>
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
        var faces = mesh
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
