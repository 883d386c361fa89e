namespace Ostrel;

/// <summary>A network that provides friends.</summary>
public abstract class OstrelAuthenticationSocialFacade(OstrelAuthenticationNetwork network)
    : OstrelAuthenticationFacade(network),
        OstrelAuthenticationSocialNetwork
{
    private readonly OstrelAuthenticationSocialProtocolBase socialProtocolClass =
        OstrelAuthenticationSocialProtocolBase.getImplementationForNetwork(network);

    public void getAvatarForPlayerWithId(
        string playerId,
        OstrelAuthenticationPhotoSize size,
        Action<Texture?, OstrelError?> handler
    ) => socialProtocolClass.getAvatarForPlayerWithId(playerId, size, handler);

    public void getFriendsIds(Action<List<string>?, OstrelError?> handler) =>
        socialProtocolClass.getFriendsIds(handler);

    public void getUserWithId(string userId, Action<OstrelAuthenticationUser?, OstrelError?> handler) =>
        socialProtocolClass.getUserWithId(userId, handler);

    public void getUsersWithIds(
        List<string> ids,
        Action<List<OstrelAuthenticationUser>?, OstrelError?> handler
    ) => socialProtocolClass.getUsersWithIds(ids, handler);

    public void showPostOnWallDialog(OstrelAuthenticationPost post, Action<OstrelError?> handler) =>
        socialProtocolClass.showPostOnWallDialog(post, handler);

    public void sendInvite(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    ) => socialProtocolClass.sendInvite(invite, handler);

    public void sendGameRequest(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    ) => socialProtocolClass.sendGameRequest(invite, handler);

    public void getGameRequests(Action<List<Dictionary<string, object?>>?, OstrelError?> handler) =>
        socialProtocolClass.getGameRequests(handler);
}
