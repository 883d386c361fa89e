using static Ostrel.Android.Callbacks;
using static Ostrel.Android.OstrelHelper;

namespace Ostrel.Android;

/// <summary>Handlers are called on Java threads, except for avatars.</summary>
public sealed class OstrelAuthenticationSocialBaseAndroid(JavaObject nativeObject)
    : OstrelAuthenticationSocialProtocolBase
{
    public override void getAvatarForPlayerWithId(
        string playerId,
        OstrelAuthenticationPhotoSize size,
        Action<Texture?, OstrelError?> handler
    ) => AskForAvatar(nativeObject, handler);

    public override void getFriendsIds(Action<List<string>?, OstrelError?> handler) =>
        nativeObject.Call("getFriends", Friends(friend => friend.Call<string>("userId") ?? "", handler));

    public override void getUserWithId(
        string userId,
        Action<OstrelAuthenticationUser?, OstrelError?> handler
    ) => nativeObject.Call("getUserWithId", userId, User(handler));

    public override void getUsersWithIds(
        List<string> ids,
        Action<List<OstrelAuthenticationUser>?, OstrelError?> handler
    ) => nativeObject.Call("getUsersWithId", WriteList(ids), Friends(JavaRecords.User, handler));

    private static JavaProxy Friends<T>(
        Func<JavaObject, T> convert,
        Action<List<T>?, OstrelError?> handler
    ) => Result("social.OstrelSocial$FriendsCallback", list => ReadList(list, convert), handler);

    public override void showPostOnWallDialog(OstrelAuthenticationPost post, Action<OstrelError?> handler) =>
        handler(OstrelError.NotSupported);

    public override void sendInvite(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    ) => Send(invite, toNonPlayers: true, handler);

    public override void sendGameRequest(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    ) => Send(invite, toNonPlayers: false, handler);

    /// <summary>Without ids, the player selects the recipients.</summary>
    private void Send(
        OstrelAuthenticationInvite invite,
        bool toNonPlayers,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    )
    {
        JavaProxy proxy = Result("social.OstrelSocial$GameRequestResultCallback", NoteInvited, handler);
        if (invite.UserIdsToInvite is { Count: > 0 } ids)
            nativeObject.Call(
                "sendGameRequest",
                invite.Title,
                invite.Message,
                toNonPlayers,
                WriteList(ids),
                proxy
            );
        else
            nativeObject.Call("sendGameRequest", invite.Title, invite.Message, toNonPlayers, proxy);

        OstrelAuthenticationInvite NoteInvited(JavaObject? invited)
        {
            invite.InvitedUserIds = ReadTexts(invited);
            return invite;
        }
    }

    public override void getGameRequests(Action<List<Dictionary<string, object?>>?, OstrelError?> handler) =>
        nativeObject.Call(
            "getGameRequests",
            Result("social.OstrelSocial$GameRequestCallback", JavaRecords.GameRequests, handler)
        );
}
