/*
 * Forwards social requests to the native object of one network. Each handler is registered with
 * Token, and the matching callback in AuthenticationRecievers parses the answer and completes it.
 * Lists of ids, posts and invites cross as JSON text, because the native functions take plain
 * values.
 */
using Ostrel.JSON;
using static Ostrel.iOS.AuthenticationRecievers;
using static Ostrel.iOS.OstrelHelper;
using static Ostrel.iOS.OstrelNative;

namespace Ostrel.iOS;

public sealed class OstrelAuthenticationSocialBaseiOS(nint nativeObject)
    : OstrelAuthenticationSocialProtocolBase
{
    /// <summary>
    /// The size crosses as its integer value, so the enum's numbering is part of the contract with
    /// the library. The picture comes back as a file path that getAvatarReciever turns into a
    /// texture.
    /// </summary>
    public override void getAvatarForPlayerWithId(
        string playerId,
        OstrelAuthenticationPhotoSize size,
        Action<Texture?, OstrelError?> handler
    ) =>
        Native.getAvatarForPlayerWithIdNative(
            Token(handler),
            nativeObject,
            playerId,
            (int)size,
            getAvatarReciever
        );

    public override void getFriendsIds(Action<List<string>?, OstrelError?> handler) =>
        Native.getFriendsIdsNative(Token(handler), nativeObject, getFriendsIdsReciever);

    public override void getUserWithId(
        string userId,
        Action<OstrelAuthenticationUser?, OstrelError?> handler
    ) => Native.getUserWithIdNative(Token(handler), nativeObject, userId, getUserWithIdReciever);

    public override void getUsersWithIds(
        List<string> ids,
        Action<List<OstrelAuthenticationUser>?, OstrelError?> handler
    ) => Native.getUsersWithIdsNative(Token(handler), nativeObject, Json.Serialize(ids), getUsersReciever);

    public override void showPostOnWallDialog(OstrelAuthenticationPost post, Action<OstrelError?> handler) =>
        Native.showPostOnWallDialogNative(Token(handler), nativeObject, ToJson(post), operationReciever);

    /// <summary>
    /// The answer is parsed as an invite again, so the handler gets a new object built from the
    /// library's JSON, not the one passed in.
    /// </summary>
    public override void sendInvite(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    ) => Native.sendInviteNative(Token(handler), nativeObject, ToJson(invite), inviteResultReciever);

    /// <summary>
    /// Uses the same invite type and callback as sendInvite; only the native function differs.
    /// </summary>
    public override void sendGameRequest(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    ) => Native.sendGameRequestNative(Token(handler), nativeObject, ToJson(invite), inviteResultReciever);

    public override void getGameRequests(Action<List<Dictionary<string, object?>>?, OstrelError?> handler) =>
        Native.getGameRequestsNative(Token(handler), nativeObject, getGameRequestsReciever);
}
