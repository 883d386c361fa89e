namespace Engine;

/// <summary>What happens where scrolled content ends.</summary>
public enum ScrollEdge
{
    /// <summary>It gives way and springs back.</summary>
    Elastic,
    Hard,
    None,
}
