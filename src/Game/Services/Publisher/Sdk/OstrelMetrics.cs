/*
 * Gives access to one shared recorder, created on first use, which takes metrics by numeric id or
 * by text code.
 */
namespace Ostrel;

/// <summary>Counts for the publisher.</summary>
public abstract class OstrelMetrics
{
    private static readonly Lazy<OstrelMetrics> _self = new(() => new Desktop.OstrelMetricsDesktop());

    public static OstrelMetrics getInstance() => _self.Value;

    public abstract void AddMetric(int id, int value, int level, int objectId);
    public abstract void AddMetric(string code, int value, int level, int objectId);
}
