namespace Engine;

/// <summary>What happens at the ends of scrolled content.</summary>
public enum ScrollEdge
{
    /// <summary>Can be dragged beyond the end and springs back.</summary>
    Elastic,
    Hard,
    None,
}
