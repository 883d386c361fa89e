/*
 * Accepts metrics by number or by text code and keeps no state, so callers need no check.
 */
namespace Ostrel.Fake;

/// <summary>Discards all metrics.</summary>
public sealed class OstrelMetricsEditor : OstrelMetrics
{
    public override void AddMetric(int id, int value, int level, int objectId) { }

    public override void AddMetric(string code, int value, int level, int objectId) { }
}
