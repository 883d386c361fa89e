using static Ostrel.Android.Callbacks;

namespace Ostrel.Android;

/// <summary>Handlers are called on the main thread.</summary>
public sealed class OstrelAuthenticationBaseClassAndroid(
    JavaObject nativeObject,
    OstrelAuthenticationNetwork network
) : OstrelAuthenticationBaseClass
{
    public override OstrelAuthenticationNetwork socialId => network;

    public override void login(Action<OstrelError?> handler) =>
        loginWithCompletionHandler((_, error) => handler(error));

    public override void loginWithCompletionHandler(
        Action<OstrelAuthenticationCredential?, OstrelError?> handler
    ) => nativeObject.Call("login", Login(OnMainThread(handler)));

    public override void loginWithScopes(
        List<OstrelAuthenticationScope>? scopes,
        Action<OstrelAuthenticationCredential?, OstrelError?> handler
    ) =>
        nativeObject.Call(
            "loginWithScopes",
            OstrelHelper.WriteList(scopes?.Select(JavaRecords.ScopeText) ?? []),
            Login(OnMainThread(handler))
        );

    public override void logout() => nativeObject.Call("logout");

    public override bool isLoggedIn() => nativeObject.Call<bool>("isLoggedIn");

    public override void getCurrentUser(Action<OstrelAuthenticationUser?, OstrelError?> handler) =>
        nativeObject.Call("getCurrentUser", User(OnMainThread(handler)));

    public override OstrelAuthenticationAccessToken getAuthInfo() =>
        JavaRecords.Token(nativeObject.Call<JavaObject>("getAuthInfo"));
}
