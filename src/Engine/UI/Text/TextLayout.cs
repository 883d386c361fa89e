using System.Numerics;

namespace Engine;

/// <summary>Where lines and characters of a text stand, in canvas units from the rectangle's upper left corner.</summary>
public sealed class TextLayout
{
    public IReadOnlyList<TextLine> Lines { get; } = [];

    /// <summary>The left edge of a character, or the right edge of the last one for the length of the text.</summary>
    [Pending("gives the place of a character")]
    public float X(int character) => 0;

    [Pending("gives the line of a character")]
    public int LineOf(int character) => 0;

    /// <summary>The gap between characters that is nearest to a point.</summary>
    [Pending("finds the character at a point")]
    public int CharacterAt(Vector2 point) => 0;
}
