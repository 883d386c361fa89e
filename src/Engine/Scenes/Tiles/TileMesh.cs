/*
 * Bakes all added copies of the source mesh into one new mesh. Add only collects places and
 * lights; Build transforms the vertices copy by copy, and Repeat shifts the indices of each part
 * to match, so both must use the same order and size.
 */
using System.Numerics;

namespace Engine;

/// <summary>Many copies of a mesh that never move, drawn as one.</summary>
internal sealed class TileMesh(Mesh source)
{
    private readonly List<(Matrix4x4 Place, float Light)> _copies = [];

    public void Add(Matrix4x4 place, float light) => _copies.Add((place, light));

    public Mesh Build()
    {
        var size = source.Vertices.Length;
        var vertices = new Vector3[size * _copies.Count];
        var normals = new Vector3[size * _copies.Count];
        var colors = new Color[size * _copies.Count];
        for (var copy = 0; copy < _copies.Count; copy++)
        {
            var (place, light) = _copies[copy];
            var first = copy * size;
            for (var i = 0; i < size; i++)
            {
                vertices[first + i] = Vector3.Transform(source.Vertices[i], place);
                // Ignores the translation. The result is not normalised again, so a place that
                // scales also changes the length.
                normals[first + i] = Vector3.TransformNormal(source.Normals[i], place);
                var c = source.Colors.Length > 0 ? source.Colors[i] : Color.White;
                colors[first + i] = new Color(c.R * light, c.G * light, c.B * light, c.A);
            }
        }
        var whole = new Mesh
        {
            AssetName = source.AssetName,
            Vertices = vertices,
            Normals = normals,
            Colors = colors,
            Parts = Array.ConvertAll(source.Parts, part => Repeat(part, size)),
            Materials = source.Materials,
        };
        whole.Changed();
        return whole;
    }

    private int[] Repeat(int[] part, int size)
    {
        var all = new int[part.Length * _copies.Count];
        // With 3 indices and a size of 4, entry 4 is part[1] + 1 * 4, in the second copy. An empty
        // part never enters the loop, so nothing is divided by zero.
        for (var i = 0; i < all.Length; i++)
            all[i] = part[i % part.Length] + i / part.Length * size;
        return all;
    }
}
