using System.Numerics;

namespace Engine;

/// <summary>
/// The floor plan of a level as text: one character per tile, north at the top, centred on this object. Its child
/// elements define the characters: <c>&lt;Use sign="o" …&gt;</c> places a prefab on each tile, <c>&lt;Block sign="#"
/// …&gt;</c> merges neighbouring tiles into one mesh and a few box colliders.
/// </summary>
public sealed class TileMap : Component
{
    [Authored]
    public string[] Rows { get; set; } = [];

    /// <summary>Length of a tile in metres.</summary>
    [Authored]
    public float Side { get; set; } = 2;

    public int Columns => Rows.Length == 0 ? 0 : Rows[0].Length;

    /// <summary>The character of a tile; a space outside of the map.</summary>
    public char this[int column, int row] =>
        row >= 0 && row < Rows.Length && column >= 0 && column < Rows[row].Length ? Rows[row][column] : ' ';

    /// <summary>The centre of a tile on the ground, in local space.</summary>
    internal Vector3 LocalPlaceOf(float column, float row) =>
        new Vector3(column - (Columns - 1) / 2f, 0, (Rows.Length - 1) / 2f - row) * Side;
}
