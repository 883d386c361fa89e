/*
 * Stands in for the social features of a login network when there is no publisher library behind
 * it. Each request, whether for friends, users, avatars, posts, invites or game requests, ends at
 * once by calling its handler with OstrelError.NoLibrary and, where the handler takes a result,
 * null. No state is kept and no argument other than the handler is used.
 */
namespace Ostrel.Fake;

/// <summary>Has no friends.</summary>
public sealed class OstrelAuthenticationSocialBaseEditor : OstrelAuthenticationSocialProtocolBase
{
    /// <summary>
    /// The handler runs inside the call, on the caller's thread, so caller state that the handler
    /// reads must be set beforehand.
    /// </summary>
    public override void getAvatarForPlayerWithId(
        string playerId,
        OstrelAuthenticationPhotoSize size,
        Action<Texture?, OstrelError?> handler
    ) => handler(null, OstrelError.NoLibrary);

    public override void getFriendsIds(Action<List<string>?, OstrelError?> handler) =>
        handler(null, OstrelError.NoLibrary);

    public override void getUserWithId(
        string userId,
        Action<OstrelAuthenticationUser?, OstrelError?> handler
    ) => handler(null, OstrelError.NoLibrary);

    public override void getUsersWithIds(
        List<string> ids,
        Action<List<OstrelAuthenticationUser>?, OstrelError?> handler
    ) => handler(null, OstrelError.NoLibrary);

    public override void showPostOnWallDialog(OstrelAuthenticationPost post, Action<OstrelError?> handler) =>
        handler(OstrelError.NoLibrary);

    public override void sendInvite(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    ) => handler(null, OstrelError.NoLibrary);

    public override void sendGameRequest(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    ) => handler(null, OstrelError.NoLibrary);

    public override void getGameRequests(Action<List<Dictionary<string, object?>>?, OstrelError?> handler) =>
        handler(null, OstrelError.NoLibrary);
}
