/*
 * Adds the requests that only Kindlenet has: wall posts, three kinds of friend lists and group
 * membership. Each one passes a handler token and the shared native object, and its answer arrives
 * through AuthenticationRecievers.
 */
using static Ostrel.iOS.AuthenticationRecievers;
using static Ostrel.iOS.OstrelNative;

namespace Ostrel.iOS;

public sealed class OstrelAuthenticationKindlenetiOSHelper(nint nativeObject)
    : OstrelAuthenticationKindlenetHelper
{
    public override void sendPostOnWall(
        OstrelAuthenticationPost post,
        string? userId,
        Action<OstrelError?> handler
    )
    {
        // The post is turned into JSON before a token is made, so a failure there leaves no
        // handler registered.
        string json = OstrelHelper.ToJson(post);
        // Null and empty both select the overload without a user id, so the library is not handed
        // an empty id.
        if (string.IsNullOrEmpty(userId))
            Native.sendPostOnWallNative(Token(handler), nativeObject, json, operationReciever);
        else
            Native.sendPostOnWallNative(Token(handler), nativeObject, json, userId, operationReciever);
    }

    /// <summary>
    /// The three friend queries differ only in the native function; they share a callback and a
    /// result type.
    /// </summary>
    public override void getInAppFriendsIds(Action<List<string>?, OstrelError?> handler) =>
        Native.getInAppFriendsIdsNative(Token(handler), nativeObject, getFriendsIdsReciever);

    public override void getFriendsIdsAvailableForInvite(Action<List<string>?, OstrelError?> handler) =>
        Native.getFriendsIdsAvailableForInviteNative(Token(handler), nativeObject, getFriendsIdsReciever);

    public override void getFriendsIdsAvailableForGameRequest(Action<List<string>?, OstrelError?> handler) =>
        Native.getFriendsIdsAvailableForGameRequestNative(
            Token(handler),
            nativeObject,
            getFriendsIdsReciever
        );

    public override void joinGroup(string groupId, Action<OstrelError?> handler) =>
        Native.joinGroupNative(Token(handler), nativeObject, groupId, operationReciever);

    public override void leaveGroup(string groupId, Action<OstrelError?> handler) =>
        Native.leaveGroupNative(Token(handler), nativeObject, groupId, operationReciever);

    /// <summary>
    /// The handler gets a bool even when the request failed, so it must look at the error before
    /// trusting false.
    /// </summary>
    public override void isGroupMember(string groupId, Action<bool, OstrelError?> handler) =>
        Native.isGroupMemberNative(Token(handler), nativeObject, groupId, isGroupMemberReciever);
}
