namespace Engine;

/// <summary>Something wrong in a file of the content folder.</summary>
public sealed record ContentFault(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Text}" : $"{File}: {Text}";
}
