/*
 * Connects one advertising module to its native counterpart. The constructor creates the native
 * object with a token for this instance and registers three static callbacks. When one fires, Tell
 * uses the token to find the instance and calls its delegate on the main thread.
 */
using static Ostrel.iOS.OstrelNative;

namespace Ostrel.iOS;

/// <summary>Loading and showing start one frame later, never within the call.</summary>
public sealed class OstrelAdvertisingiOS : OstrelAdvertising
{
    private readonly nint nativeObject;

    public OstrelAdvertisingiOS(bool fullscreen)
    {
        // Must come first, because the callbacks below are registered on the object it returns.
        nativeObject = Native.ostrelAdvertisingCreateInstanceNative(Token(this), fullscreen);
        Native.ostrelAdvertisingSetLoadSuccessfulDelegateNative(
            nativeObject,
            ostrelAdvertisingLoadingSuccessful
        );
        Native.ostrelAdvertisingSetSoadErrorDelegateNative(nativeObject, ostrelAdvertisingLoadingError);
        Native.ostrelAdvertisingSetShowFinishedDelegateNative(nativeObject, ostrelAdvertisingShowFinished);
    }

    public override void loadContent() =>
        OstrelDoOnMainThread.Execute(() => Native.ostrelAdvertisingLoadContentNative(nativeObject));

    /// <summary>
    /// Asked at once, while loading is queued, so a call right after loadContent still sees the
    /// state before that load.
    /// </summary>
    public override bool canShowContent() => Native.ostrelAdvertisingCanShowContentNative(nativeObject);

    /// <param name="fullscreen">Ignored: determined when the module was created.</param>
    public override void showContent(bool fullscreen, string payload) =>
        OstrelDoOnMainThread.Execute(() => Native.ostrelAdvertisingShowContentNative(nativeObject, payload));

    private static void ostrelAdvertisingLoadingSuccessful(nint token) =>
        Tell(token, module => module.LoadDelegate?.onAdvertisingLoaded());

    private static void ostrelAdvertisingLoadingError(nint token) =>
        Tell(token, module => module.LoadDelegate?.onAdvertisingLoadingError());

    private static void ostrelAdvertisingShowFinished(nint token, bool skipped) =>
        Tell(token, module => module.ShowDelegate?.onAdvertisingFinished(skipped));

    private static void Tell(nint token, Action<OstrelAdvertisingiOS> call)
    {
        // A token without a module is ignored. The delegate is read when the queued call runs, so
        // one that was replaced in between is not told.
        if (Module<OstrelAdvertisingiOS>(token) is { } module)
            OstrelDoOnMainThread.Execute(() => call(module));
    }
}
