using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Triangles in canvas units relative to the pivot, with y up.</summary>
public sealed class ShapeMesh
{
    private const int MaxVertices = ushort.MaxValue;

    private readonly List<SKPoint> _places = [];
    private readonly List<SKPoint> _textures = [];
    private readonly List<SKColor> _colors = [];
    private readonly List<ushort> _corners = [];
    private SKVertices? _vertices;

    public int VertexCount => _places.Count;

    public void Clear()
    {
        _places.Clear();
        _textures.Clear();
        _colors.Clear();
        _corners.Clear();
        _vertices?.Dispose();
        _vertices = null;
    }

    /// <summary>Returns the index of the new vertex.</summary>
    public int AddVertex(Vector2 place, Color color, Vector2 texture = default)
    {
        if (_places.Count >= MaxVertices)
            throw new InvalidOperationException("A shape has too many vertices");
        _places.Add(new(place.X, -place.Y));
        _textures.Add(new(texture.X, texture.Y));
        uint bits = color.ToBits();
        _colors.Add(new((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits));
        return _places.Count - 1;
    }

    public void AddTriangle(int a, int b, int c)
    {
        _corners.Add((ushort)a);
        _corners.Add((ushort)b);
        _corners.Add((ushort)c);
    }

    /// <summary>Adds a quadrilateral; the corners go around it.</summary>
    public void AddQuad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color color)
    {
        int first = AddVertex(a, color);
        AddVertex(b, color);
        AddVertex(c, color);
        AddVertex(d, color);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }

    internal SKVertices? Vertices(Texture? texture)
    {
        if (_vertices != null || _corners.Count == 0)
            return _vertices;
        SKPoint[]? textures = null;
        if (texture.Exists())
        {
            textures = [.. _textures];
            for (int i = 0; i < textures.Length; i++)
                textures[i] = new(textures[i].X * texture.Width, (1 - textures[i].Y) * texture.Height);
        }
        return _vertices = SKVertices.CreateCopy(
            SKVertexMode.Triangles,
            [.. _places],
            textures,
            [.. _colors],
            [.. _corners]
        );
    }
}
