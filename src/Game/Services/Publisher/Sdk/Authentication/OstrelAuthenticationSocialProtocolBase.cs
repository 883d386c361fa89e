/*
 * Base for platform code that talks to the friends side of a network. getImplementationForNetwork
 * asks the current platform for an object, and callers then use it through the functions declared
 * here. The abstract members repeat OstrelAuthenticationSocialNetwork, so a change to that
 * interface has to be made here and in the subclasses too.
 */
namespace Ostrel;

/// <summary>Platform-specific access to friends in one network.</summary>
public abstract class OstrelAuthenticationSocialProtocolBase : OstrelAuthenticationSocialNetwork
{
    /// <summary>
    /// Which subclass comes back for a network is decided by the platform's NewSocial.
    /// </summary>
    public static OstrelAuthenticationSocialProtocolBase getImplementationForNetwork(
        OstrelAuthenticationNetwork network
    ) => OstrelPlatform.Current.NewSocial(network);

    public abstract void getAvatarForPlayerWithId(
        string playerId,
        OstrelAuthenticationPhotoSize size,
        Action<Texture?, OstrelError?> handler
    );
    public abstract void getFriendsIds(Action<List<string>?, OstrelError?> handler);
    public abstract void getUserWithId(
        string userId,
        Action<OstrelAuthenticationUser?, OstrelError?> handler
    );
    public abstract void getUsersWithIds(
        List<string> ids,
        Action<List<OstrelAuthenticationUser>?, OstrelError?> handler
    );
    public abstract void showPostOnWallDialog(OstrelAuthenticationPost post, Action<OstrelError?> handler);
    public abstract void sendInvite(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    );
    public abstract void sendGameRequest(
        OstrelAuthenticationInvite invite,
        Action<OstrelAuthenticationInvite?, OstrelError?> handler
    );
    public abstract void getGameRequests(Action<List<Dictionary<string, object?>>?, OstrelError?> handler);
}
