/*
 * Turns one child element of a tile map into objects. Read checks the signs and then either places
 * one object on each matching tile or merges the tiles into a single block. The given build
 * function creates the objects from a node without the attributes that are used up here. Merge
 * adds the colliders at once but leaves the meshes to Draw, through ContentLoader.Later. Variation
 * comes from Chance, so the same map gives the same result each time.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Creates the objects that the characters of a <see cref="TileMap"/> stand for.</summary>
internal sealed class TileReader(TileMap map, Scope scope, Func<Node, SceneObject, SceneObject> build)
{
    /// <summary>
    /// Matches each tile of the map, even a space.
    /// </summary>
    private const char Any = '*';
    /// <summary>
    /// Rest removes these names from the node that is built. An attribute read in Place must be
    /// listed here, or it is passed on to the object too; the same holds for Merge and the next
    /// list.
    /// </summary>
    private static readonly string[] OfPlaced = ["sign", "group", "most", "spin", "lift", "turn"];
    private static readonly string[] OfBlocks = ["sign", "model", "pair", "height", "bottom", "shade"];

    /// <summary>
    /// Shared by all Read calls on this reader, so elements that name the same group put their
    /// objects under one parent.
    /// </summary>
    private readonly Dictionary<string, SceneObject> _groups = [];

    public void Read(Node node)
    {
        string signs = Take(node, "sign", "");
        if (signs.Length == 0)
            scope.Report(node, "needs a 'sign'");
        foreach (char sign in signs)
        {
            if (sign != Any && !map.Rows.Any(row => row.Contains(sign)))
                scope.Report(node, $"the map has no '{sign}'");
        }
        if (node.Type == "Block")
            Merge(node, signs);
        else
            Place(node, signs);
    }

    private void Place(Node node, string signs)
    {
        string group = Take(node, "group", "");
        float most = Number(node, "most", float.MaxValue);
        float spin = Number(node, "spin", 0);
        float lift = Number(node, "lift", 0);
        float turn = Number(node, "turn", 0);
        foreach ((int column, int row) in Tiles(signs))
        {
            // Counts down in map order, from the top row: with 2, the first two tiles are used and
            // the third ends the loop. The default is so large that subtracting 1 does not change
            // it.
            if (most-- <= 0)
                break;
            // A turn of 90 with a spin of 10 gives angles from 80 to 100.
            float angle = turn + spin * Chance(column, row);
            Vector3 place = map.LocalPlaceOf(column, row) + Vector3.UnitY * lift;
            // A new node for each tile, because position and angles are added to it.
            Node use = Rest(node, "Use", OfPlaced);
            use.Add(Text(node, "position", FormattableString.Invariant($"{place.X} {place.Y} {place.Z}")));
            if (angle != 0)
                use.Add(Text(node, "angles", FormattableString.Invariant($"0 {angle} 0")));
            build(use, Group(group));
        }
    }

    private void Merge(Node node, string signs)
    {
        string model = Take(node, "model", "");
        string pair = Take(node, "pair", "");
        float top = Number(node, "height", 0);
        float bottom = Number(node, "bottom", 0);
        float shade = Number(node, "shade", 0);
        Node rest = Rest(node, node.Parts.Exists(p => p.Name == "prefab") ? "Use" : "Object", OfBlocks);
        // Without a name of its own, the block is called after the first model: "walls/brick,
        // walls/stone" gives "brick".
        if (!node.Parts.Exists(p => p.Name == "name"))
            rest.Add(Text(node, "name", model.Length > 0 ? Names(model)[0].Split('/')[^1] : signs));
        SceneObject block = build(rest, map.Object);
        List<(int Column, int Row)> tiles = Tiles(signs).ToList();
        // With both at their default of 0 there are no colliders.
        if (top > bottom)
        {
            bool[,] wanted = new bool[map.Columns, map.Rows.Length];
            foreach ((int column, int row) in tiles)
                wanted[column, row] = true;
            // Cover clears the array, which is why Draw gets the list of tiles instead.
            foreach (TileBox box in TileBox.Cover(wanted))
            {
                // A box at column 2 with a width of 3 covers 2, 3 and 4, so its middle is 2 + (3 -
                // 1) / 2 = 3.
                Vector3 middle = map.LocalPlaceOf(
                    box.Column + (box.Width - 1) / 2f,
                    box.Row + (box.Height - 1) / 2f
                );
                Box collider = new()
                {
                    Centre = middle with { Y = (top + bottom) / 2 },
                    Size = new Vector3(box.Width * map.Side, top - bottom, box.Height * map.Side),
                };
                block.Add(collider);
            }
        }
        if (model.Length > 0)
            ContentLoader.Later(() => Draw(node, block, Names(model), Names(pair), tiles, shade));
    }

    /// <summary>Adds a model for each of the meshes, with one copy per tile.</summary>
    private void Draw(
        Node node,
        SceneObject block,
        string[] models,
        string[] pairs,
        List<(int Column, int Row)> tiles,
        float shade
    )
    {
        // A null entry remembers a mesh that could not be had, so that its problem is reported
        // once and not for each tile.
        Dictionary<string, (Mesh Mesh, List<ModelCopy> Copies)?> meshes = [];
        HashSet<(int Column, int Row)> free = tiles.ToHashSet();
        foreach ((int column, int row) in tiles)
        {
            // Already covered by the long mesh of an earlier tile. Tiles come row by row, so a
            // partner is always to the right or below.
            if (!free.Remove((column, row)))
                continue;
            // Two neighbouring tiles can share one long mesh.
            bool beside = pairs.Length > 0 && free.Remove((column + 1, row));
            bool below = pairs.Length > 0 && !beside && free.Remove((column, row + 1));
            string[] names = beside || below ? pairs : models;
            float chance = Chance(column, row);
            // Maps −1 to 1 onto the names: with four of them, 0.5 gives 0.75 * 4 = 3, the last.
            // The remainder keeps the index valid even if rounding reached the length.
            string name = names[(int)((chance + 1) / 2 * names.Length) % names.Length];
            if (!meshes.TryGetValue(name, out (Mesh Mesh, List<ModelCopy> Copies)? found))
                meshes[name] = found = Find(name, node) is { } mesh ? (mesh, []) : null;
            if (found is not var (_, copies))
                continue;
            // The swapped arguments give another number than the choice of mesh, except where
            // column and row are equal. A shade of 0.2 gives 0.8 to 1.2.
            float light = 1 + shade * Chance(row, column);
            // Rotates first and moves second; the other way round, the mesh would swing about the
            // centre of the map. The half tile puts a long mesh in the middle of its two tiles.
            copies.Add(
                new(
                    Matrix4x4.CreateRotationY(below ? MathF.PI / 2 : 0)
                        * Matrix4x4.CreateTranslation(
                            map.LocalPlaceOf(column + (beside ? 0.5f : 0), row + (below ? 0.5f : 0))
                        ),
                    new(light, light, light)
                )
            );
        }
        foreach ((Mesh Mesh, List<ModelCopy> Copies)? found in meshes.Values)
        {
            if (found is not var (source, copies))
                continue;
            block.Add(new Model { Mesh = source, Copies = copies.ToArray() });
        }
    }

    /// <summary>
    /// Returns null after reporting, whether the name is not found or loading fails, so that the
    /// other meshes are still drawn.
    /// </summary>
    private Mesh? Find(string name, Node node)
    {
        if (ContentLoader.Find(typeof(Mesh), name, out string? problem) is not { } file)
        {
            scope.Report(node, problem);
            return null;
        }
        try
        {
            return (Mesh?)ContentLoader.Get(typeof(Mesh), file);
        }
        catch (ContentException e)
        {
            ContentLoader.Report(e.Fault);
            return null;
        }
    }

    /// <summary>
    /// Goes as far as the first row is long. Shorter rows read as spaces at their end, so a space
    /// as sign matches there too.
    /// </summary>
    private IEnumerable<(int Column, int Row)> Tiles(string signs)
    {
        for (int row = 0; row < map.Rows.Length; row++)
        {
            for (int column = 0; column < map.Columns; column++)
            {
                if (signs.Contains(map[column, row]) || signs.Contains(Any))
                    yield return (column, row);
            }
        }
    }

    private SceneObject Group(string name)
    {
        if (name.Length == 0)
            return map.Object;
        if (!_groups.TryGetValue(name, out SceneObject? group))
            _groups[name] = group = new SceneObject(name, map.Object);
        return group;
    }

    /// <summary>A pseudo-random number from −1 to 1 that depends only on the tile.</summary>
    private static float Chance(int column, int row)
    {
        // The products are meant to wrap around. Changing any constant changes the look of each
        // map.
        uint mix = (uint)(column * 73856093 ^ row * 19349663) * 2654435761u;
        // Keeps the upper 24 bits, which a float holds exactly, and scales them to 0 to just under
        // 2. Tile (0, 0) has a mix of 0 and so gives −1.
        return (mix >> 8) / 8388608f - 1;
    }

    /// <summary>
    /// A missing or empty attribute silently gives the default; text that is no number gives it
    /// too, but is reported.
    /// </summary>
    private float Number(Node node, string name, float or)
    {
        string text = Take(node, name, "");
        if (text.Length == 0)
            return or;
        if (float.TryParse(text, CultureInfo.InvariantCulture, out float number))
            return number;
        scope.Report(node, $"{name}: '{text}' is not a number");
        return or;
    }

    /// <summary>The attributes and children that apply to the objects themselves.</summary>
    private static Node Rest(Node node, string type, string[] own)
    {
        // The parts are the same instances as in the original node, so they must not be changed
        // through this one.
        Node rest = new(type, node.Line) { Type = type };
        foreach (Node part in node.Parts)
        {
            if (part.Type != null || !own.Contains(part.Name))
                rest.Add(part);
        }
        return rest;
    }

    /// <summary>
    /// Parts with a type are child elements and are passed over, even if the name matches.
    /// </summary>
    private static string Take(Node node, string name, string or) =>
        node.Parts.Find(p => p.Name == name && p.Type == null)?.Text ?? or;

    private static string[] Names(string text) =>
        text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    private static Node Text(Node at, string name, string text) => new(name, at.Line) { Text = text };
}
