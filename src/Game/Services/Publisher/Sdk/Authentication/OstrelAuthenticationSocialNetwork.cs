/*
 * Contract for profiles, friends, posts and invitations in a social network.
 * OstrelAuthenticationSocialProtocolBase takes it on as abstract functions for platform code to
 * fill in. Nothing is returned directly: answers come through the handler, and results are
 * nullable, so they must be checked.
 */
namespace Ostrel;

/// <summary>Functions of a social network. Handlers receive either a result or an error.</summary>
public interface OstrelAuthenticationSocialNetwork
{
    void getAvatarForPlayerWithId(
        string playerId,
        OstrelAuthenticationPhotoSize size,
        Action<Texture?, OstrelError?> handler
    );
    void getFriendsIds(Action<List<string>?, OstrelError?> handler);
    void getUserWithId(string userId, Action<OstrelAuthenticationUser?, OstrelError?> handler);
    void getUsersWithIds(List<string> ids, Action<List<OstrelAuthenticationUser>?, OstrelError?> handler);
    /// <summary>
    /// There is no result to hand over, so the handler gets just the error or null.
    /// </summary>
    void showPostOnWallDialog(OstrelAuthenticationPost post, Action<OstrelError?> handler);
    void sendInvite(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    );
    void sendGameRequest(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    );
    void getGameRequests(Action<List<Dictionary<string, object?>>?, OstrelError?> handler);
}
