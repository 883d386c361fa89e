using System.Numerics;

namespace Engine;

/// <summary>
/// The ground plan of a level: a character a tile, the first row in the north, the middle at this object. Its element
/// also tells what stands on the tiles: <c>&lt;Use sign="o" …&gt;</c> puts a prefab on each, <c>&lt;Block sign="#" …&gt;</c>
/// merges neighbours into one mesh and few boxes.
/// </summary>
public sealed class TileMap : Component
{
    [Authored]
    public string[] Rows { get; set; } = [];

    /// <summary>Length of a tile's side in metres.</summary>
    [Authored]
    public float Side { get; set; } = 2;

    public int Columns => Rows.Length == 0 ? 0 : Rows[0].Length;

    /// <summary>The sign of a tile; a blank outside of the map.</summary>
    public char this[int column, int row] =>
        row >= 0 && row < Rows.Length && column >= 0 && column < Rows[row].Length ? Rows[row][column] : ' ';

    public (int Column, int Row) TileAt(Vector3 place)
    {
        var p = Object.ToLocal(place) / Side;
        return ((int)MathF.Floor(p.X + Columns / 2f), (int)MathF.Floor(Rows.Length / 2f - p.Z));
    }

    /// <summary>The middle of a tile on the ground, seen from the map.</summary>
    internal Vector3 LocalPlaceOf(float column, float row) =>
        new Vector3(column - (Columns - 1) / 2f, 0, (Rows.Length - 1) / 2f - row) * Side;
}
