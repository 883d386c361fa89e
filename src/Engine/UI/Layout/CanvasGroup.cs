namespace Engine;

/// <summary>Opacity and pointers of everything below.</summary>
public class CanvasGroup : Component
{
    [Authored]
    public float Alpha { get; set; } = 1;

    /// <summary>Whether what is below takes pointers.</summary>
    [Authored]
    public bool Blocks { get; set; } = true;

    /// <summary>Groups above have no say here.</summary>
    [Authored]
    public bool IgnoresParents { get; set; }
}
