namespace Ostrel.Android;

/// <summary>Handlers are called on Java threads. The library does not support special friend lists.</summary>
public sealed class OstrelAuthenticationKindlenetAndroidHelper(JavaObject nativeObject)
    : OstrelAuthenticationKindlenetHelper
{
    private const string GroupCallback = "kln.OstrelKLN$OstrelGroupCallback";

    /// <summary>The library does not support link and caption.</summary>
    public override void sendPostOnWall(
        OstrelAuthenticationPost post,
        string? userId,
        Action<OstrelError?> handler
    )
    {
        JavaObject native = OstrelHelper.New("kln.OstrelKLN$OstrelKLNPostOnWall");
        native.Call("setMessage", post.Message);
        native.Call("setPhotoUris", OstrelHelper.WriteList(post.LocalImageURL is { } image ? [image] : []));
        native.Call("setFriendsOnly", false);
        if (!string.IsNullOrEmpty(userId))
            native.Call("setUserId", userId);
        nativeObject.Call(
            "postOnWall",
            native,
            Callbacks.Done("kln.OstrelKLN$OstrelPostOnWallCallback", handler)
        );
    }

    public override void joinGroup(string groupId, Action<OstrelError?> handler) =>
        nativeObject.Call("joinGroup", groupId, Callbacks.Done(GroupCallback, handler));

    public override void leaveGroup(string groupId, Action<OstrelError?> handler) =>
        nativeObject.Call("leaveGroup", groupId, Callbacks.Done(GroupCallback, handler));

    public override void isGroupMember(string groupId, Action<bool, OstrelError?> handler) =>
        nativeObject.Call("isGroupMember", groupId, Callbacks.Value(GroupCallback, handler));
}
