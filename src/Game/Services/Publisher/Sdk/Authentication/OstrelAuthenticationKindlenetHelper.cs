namespace Ostrel;

/// <summary>What this network has beyond others, as far as a platform supports it.</summary>
public class OstrelAuthenticationKindlenetHelper
{
    /// <param name="userId">On whose wall; none for the player's own.</param>
    public virtual void sendPostOnWall(
        OstrelAuthenticationPost post,
        string? userId,
        Action<OstrelError?> handler
    ) => handler(OstrelError.NotSupported);

    public virtual void getInAppFriendsIds(Action<List<string>?, OstrelError?> handler) =>
        handler(null, OstrelError.NotSupported);

    public virtual void getFriendsIdsAvailableForInvite(Action<List<string>?, OstrelError?> handler) =>
        handler(null, OstrelError.NotSupported);

    public virtual void getFriendsIdsAvailableForGameRequest(Action<List<string>?, OstrelError?> handler) =>
        handler(null, OstrelError.NotSupported);

    public virtual void joinGroup(string groupId, Action<OstrelError?> handler) =>
        handler(OstrelError.NotSupported);

    public virtual void leaveGroup(string groupId, Action<OstrelError?> handler) =>
        handler(OstrelError.NotSupported);

    public virtual void isGroupMember(string groupId, Action<bool, OstrelError?> handler) =>
        handler(false, OstrelError.NotSupported);
}
