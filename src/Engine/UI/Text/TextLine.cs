namespace Engine;

/// <summary>A line of the layout. Character indices refer to the original text, including tags.</summary>
/// <param name="Start">Index of the first character.</param>
/// <param name="End">Index after the last character, including the line break and trailing spaces.</param>
/// <param name="Top">Distance of its upper edge from the top of the rectangle.</param>
public readonly record struct TextLine(int Start, int End, float Left, float Top, float Width, float Height);
