using static Ostrel.iOS.OstrelNative;

namespace Ostrel.iOS;

/// <summary>Loading and showing begin a frame later, never inside the game's call.</summary>
public sealed class OstrelAdvertisingiOS : OstrelAdvertising
{
    private readonly nint nativeObject;

    public OstrelAdvertisingiOS(bool fullscreen)
    {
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

    public override bool canShowContent() => Native.ostrelAdvertisingCanShowContentNative(nativeObject);

    /// <param name="fullscreen">Was decided when the module was built.</param>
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
        if (Module<OstrelAdvertisingiOS>(token) is { } module)
            OstrelDoOnMainThread.Execute(() => call(module));
    }
}
