namespace Ostrel;

/// <summary>A social network with walls and groups.</summary>
public sealed class OstrelAuthenticationKindlenet()
    : OstrelAuthenticationSocialFacade(OstrelAuthenticationNetwork.Kindlenet)
{
    private readonly OstrelAuthenticationKindlenetHelper _helper =
        OstrelPlatform.Current.NewKindlenetHelper();

    public static OstrelAuthenticationKindlenet getInstance() =>
        OstrelPlatform.Once(_ => new OstrelAuthenticationKindlenet());

    public void sendPostOnWall(OstrelAuthenticationPost post, Action<OstrelError?> handler) =>
        _helper.sendPostOnWall(post, null, handler);

    public void sendPostOnWall(OstrelAuthenticationPost post, string userId, Action<OstrelError?> handler) =>
        _helper.sendPostOnWall(post, userId, handler);

    public void getInAppFriendsIds(Action<List<string>?, OstrelError?> handler) =>
        _helper.getInAppFriendsIds(handler);

    public void getFriendsIdsAvailableForInvite(Action<List<string>?, OstrelError?> handler) =>
        _helper.getFriendsIdsAvailableForInvite(handler);

    public void getFriendsIdsAvailableForGameRequest(Action<List<string>?, OstrelError?> handler) =>
        _helper.getFriendsIdsAvailableForGameRequest(handler);

    public void joinGroup(string groupId, Action<OstrelError?> handler) =>
        _helper.joinGroup(groupId, handler);

    public void leaveGroup(string groupId, Action<OstrelError?> handler) =>
        _helper.leaveGroup(groupId, handler);

    public void isGroupMember(string groupId, Action<bool, OstrelError?> handler) =>
        _helper.isGroupMember(groupId, handler);
}
