/*
 * Sends each metric as one event through the shared server connection; without a connection the
 * metric is dropped, not kept for later.
 */
namespace Ostrel.Desktop;

public sealed class OstrelMetricsDesktop : OstrelMetrics
{
    public override void AddMetric(int id, int value, int level, int objectId) =>
        Send(id, value, level, objectId);

    public override void AddMetric(string code, int value, int level, int objectId) =>
        Send(code, value, level, objectId);

    /// <summary>
    /// The id is an object so that numeric and text codes share one field.
    /// </summary>
    private static void Send(object id, int value, int level, int objectId) =>
        OstrelServiceDesktop.Server?.Send(
            "metric",
            new()
            {
                ["id"] = id,
                ["value"] = value,
                ["level"] = level,
                ["objectId"] = objectId,
            }
        );
}
