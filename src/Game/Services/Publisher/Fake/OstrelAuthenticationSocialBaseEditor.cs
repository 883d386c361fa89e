namespace Ostrel.Fake;

/// <summary>Nobody has friends.</summary>
public sealed class OstrelAuthenticationSocialBaseEditor(OstrelAuthenticationNetwork network)
    : OstrelAuthenticationSocialProtocolBase
{
    public OstrelAuthenticationNetwork Network => network;

    public override void getAvatarForPlayerWithId(
        string playerId,
        OstrelAuthenticationPhotoSize size,
        Action<Texture?, OstrelError?> handler
    ) => handler(null, NotSupported.Error);

    public override void getFriendsIds(Action<List<string>?, OstrelError?> handler) =>
        handler(null, NotSupported.Error);

    public override void getUserWithId(
        string userId,
        Action<OstrelAuthenticationUser?, OstrelError?> handler
    ) => handler(null, NotSupported.Error);

    public override void getUsersWithIds(
        List<string> ids,
        Action<List<OstrelAuthenticationUser>?, OstrelError?> handler
    ) => handler(null, NotSupported.Error);

    public override void showPostOnWallDialog(OstrelAuthenticationPost post, Action<OstrelError?> handler) =>
        handler(NotSupported.Error);

    public override void sendInvite(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    ) => handler(null, NotSupported.Error);

    public override void sendGameRequest(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    ) => handler(null, NotSupported.Error);

    public override void getGameRequests(Action<List<Dictionary<string, object?>>?, OstrelError?> handler) =>
        handler(null, NotSupported.Error);
}
