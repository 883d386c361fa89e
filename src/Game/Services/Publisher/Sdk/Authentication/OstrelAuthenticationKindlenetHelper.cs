/*
 * Default answers for Kindlenet functions, which a subclass can override where its platform can do
 * more. As written, each one calls its handler synchronously with OstrelError.NotSupported and
 * passes null or false where a result is due. Overriding one function leaves the rest answering
 * this way.
 */
namespace Ostrel;

/// <summary>Functions that only this network has, as far as the platform supports them.</summary>
public class OstrelAuthenticationKindlenetHelper
{
    /// <param name="userId">Owner of the wall; null for the player's own.</param>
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

    /// <summary>
    /// Check the error first: false here says nothing about membership.
    /// </summary>
    public virtual void isGroupMember(string groupId, Action<bool, OstrelError?> handler) =>
        handler(false, OstrelError.NotSupported);
}
