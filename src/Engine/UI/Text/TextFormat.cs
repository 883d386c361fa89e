namespace Engine;

/// <summary>The format of a text, before tags change parts of it.</summary>
/// <param name="Spacing">Added after each character, relative to the font size.</param>
internal readonly record struct TextFormat(
    int Weight,
    float Size,
    bool IsSlanted,
    float Spacing,
    bool IsUpper,
    bool HasTags
);
