namespace Ostrel.Android;

public sealed class OstrelMetricsAndroid : OstrelMetrics
{
    private readonly JavaObject ostrel = OstrelHelper.Class("OstrelMetrics");

    public override void AddMetric(int id, int value, int level, int objectId) =>
        ostrel.Call("addMetric", id, value, level, objectId);

    public override void AddMetric(string code, int value, int level, int objectId) =>
        ostrel.Call("addMetric", code, value, level, objectId);
}
