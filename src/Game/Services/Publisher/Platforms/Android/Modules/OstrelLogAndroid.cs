namespace Ostrel.Android;

public sealed class OstrelLogAndroid : OstrelLog
{
    private readonly JavaObject ostrelAndroidLog = OstrelHelper.Class("OstrelLog");

    public override void addLog(string msg) => ostrelAndroidLog.Call("vp", Prefix + msg);
}
