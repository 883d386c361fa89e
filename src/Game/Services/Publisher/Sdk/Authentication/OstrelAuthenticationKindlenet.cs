/*
 * Represents Kindlenet in the authentication facade through one shared instance. The static
 * functions do no network work: each calls its handler before returning, with a not-supported
 * error and, where a result is due, null or false. Callers must be ready for the handler to run
 * inside the call.
 */
namespace Ostrel;

/// <summary>What this network has beyond others needs its library, which no desktop has.</summary>
public sealed class OstrelAuthenticationKindlenet()
    : OstrelAuthenticationSocialFacade(OstrelAuthenticationNetwork.Kindlenet)
{
    /// <summary>
    /// Lazy builds the instance on the first getInstance call and is thread-safe with this
    /// constructor, so concurrent first calls share one object.
    /// </summary>
    private static readonly Lazy<OstrelAuthenticationKindlenet> _self = new(() => new());

    public static OstrelAuthenticationKindlenet getInstance() => _self.Value;

    /// <param name="userId">On whose wall; none for the player's own.</param>
    public static void sendPostOnWall(
        OstrelAuthenticationPost post,
        Action<OstrelError?> handler,
        string? userId = null
    ) => handler(Fake.NotSupported.Error);

    public static void getInAppFriendsIds(Action<List<string>?, OstrelError?> handler) =>
        handler(null, Fake.NotSupported.Error);

    public static void getFriendsIdsAvailableForInvite(Action<List<string>?, OstrelError?> handler) =>
        handler(null, Fake.NotSupported.Error);

    public static void getFriendsIdsAvailableForGameRequest(Action<List<string>?, OstrelError?> handler) =>
        handler(null, Fake.NotSupported.Error);

    public static void joinGroup(string groupId, Action<OstrelError?> handler) =>
        handler(Fake.NotSupported.Error);

    public static void leaveGroup(string groupId, Action<OstrelError?> handler) =>
        handler(Fake.NotSupported.Error);

    /// <summary>
    /// The false comes with an error, so it does not mean that the player is outside the group.
    /// </summary>
    public static void isGroupMember(string groupId, Action<bool, OstrelError?> handler) =>
        handler(false, Fake.NotSupported.Error);
}
