namespace Engine;

/// <summary>How a text is written, before tags change parts of it.</summary>
/// <param name="Spacing">Added behind each character, in parts of the size.</param>
internal readonly record struct TextFormat(
    int Weight,
    float Size,
    bool IsSlanted,
    float Spacing,
    bool IsUpper,
    bool HasTags
);
