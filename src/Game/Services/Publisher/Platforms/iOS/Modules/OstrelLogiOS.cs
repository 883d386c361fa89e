/*
 * Passes log messages to the native library with Prefix in front.
 */
namespace Ostrel.iOS;

public sealed class OstrelLogiOS : OstrelLog
{
    public override void addLog(string msg) => OstrelNative.Native.ostrelWriteLogNative(Prefix + msg);
}
