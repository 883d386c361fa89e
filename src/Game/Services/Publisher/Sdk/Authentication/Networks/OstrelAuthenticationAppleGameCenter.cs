namespace Ostrel;

/// <summary>A games service that also provides friends.</summary>
public sealed class OstrelAuthenticationAppleGameCenter()
    : OstrelAuthenticationGamesFacade(OstrelAuthenticationNetwork.AppleGameCenter)
{
    private readonly iOS.OstrelAuthenticationAppleGameCenteriOSHelper _helper = new();

    public static OstrelAuthenticationAppleGameCenter getInstance() =>
        OstrelPlatform.Once(_ => new OstrelAuthenticationAppleGameCenter());

    public void resetAchievements(Action<OstrelError?> handler) =>
        _helper.resetAchievementsWithСompletionHandler(handler);

    public void getFriendsIds(Action<List<string>?, OstrelError?> handler) => _helper.getFriendsIds(handler);

    public void getUserWithId(string userId, Action<OstrelAuthenticationUser?, OstrelError?> handler) =>
        _helper.getUserWithId(userId, handler);

    public void getUsersWithIds(
        List<string> ids,
        Action<List<OstrelAuthenticationUser>?, OstrelError?> handler
    ) => _helper.getUsersWithIds(ids, handler);
}
