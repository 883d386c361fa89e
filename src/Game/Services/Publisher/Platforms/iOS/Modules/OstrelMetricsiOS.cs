/*
 * Sends metrics to the native library, with one native function for numeric ids and another for
 * string codes.
 */
using static Ostrel.iOS.OstrelNative;

namespace Ostrel.iOS;

public sealed class OstrelMetricsiOS : OstrelMetrics
{
    public override void AddMetric(int id, int value, int level, int objectId) =>
        Native.OstrelAddMetricNative(id, value, level, objectId);

    public override void AddMetric(string code, int value, int level, int objectId) =>
        Native.OstrelAddMetricStringNative(code, value, level, objectId);
}
