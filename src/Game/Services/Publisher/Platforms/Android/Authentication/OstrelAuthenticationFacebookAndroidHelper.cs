namespace Ostrel.Android;

/// <summary>Handlers are called on Java threads.</summary>
public sealed class OstrelAuthenticationFacebookAndroidHelper(JavaObject nativeObject)
    : OstrelAuthenticationFacebookHelper
{
    public override void deleteGameRequestWithId(string requestId, Action<OstrelError?> handler) =>
        nativeObject.Call(
            "deleteGameRequest",
            requestId,
            Callbacks.Done("social.OstrelSocial$GameRequestDeleteCallback", handler)
        );
}
