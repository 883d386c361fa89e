namespace Engine;

/// <summary>Controls opacity and pointer events of all descendants.</summary>
public class CanvasGroup : Component
{
    [Authored]
    public float Alpha { get; set; } = 1;

    /// <summary>Whether descendants receive pointer events.</summary>
    [Authored]
    public bool Blocks { get; set; } = true;

    /// <summary>Ignores the groups of its ancestors.</summary>
    [Authored]
    public bool IgnoresParents { get; set; }
}
