namespace Engine;

/// <summary>A line as laid out. Characters are counted in the text as it was given, tags included.</summary>
/// <param name="Start">Its first character.</param>
/// <param name="End">Behind its last one, line break and trailing spaces included.</param>
/// <param name="Top">Distance of its upper edge from the top of the rectangle.</param>
public readonly record struct TextLine(int Start, int End, float Left, float Top, float Width, float Height);
