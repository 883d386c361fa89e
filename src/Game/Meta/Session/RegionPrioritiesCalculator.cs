namespace Game;

/// <summary>Measures the ways to the regions in the background.</summary>
[Pending("the service itself")]
public sealed partial class RegionPrioritiesCalculator
    : SingletonCrossSceneAutoCreate<RegionPrioritiesCalculator>
{
    public event Action<Dictionary<string, int>>? RegionPrioritiesUpdated
    {
        add { }
        remove { }
    }
}
