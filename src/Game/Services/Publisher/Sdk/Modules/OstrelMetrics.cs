/*
 * Defines metric reports in which a number or a text code selects the metric.
 */
namespace Ostrel;

/// <summary>Metrics for the publisher.</summary>
public abstract class OstrelMetrics
{
    public static OstrelMetrics getInstance() => OstrelPlatform.Once(platform => platform.NewMetrics());

    public abstract void AddMetric(int id, int value, int level, int objectId);
    public abstract void AddMetric(string code, int value, int level, int objectId);
}
