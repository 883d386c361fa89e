/*
 * Receives the answers of the native library to login, social and games requests. The token given
 * with a request comes back here and leads to the handler that was registered for it. Most methods
 * parse the JSON result and pass it to Reply, which parses the error and completes the handler
 * with both. Operations without a result go through OstrelNative.Answer, and closed views carry no
 * error at all.
 */
using static Ostrel.iOS.OstrelHelper;
using static Ostrel.iOS.OstrelNative;
using static Ostrel.OstrelJSONHelper;

namespace Ostrel.iOS;

/// <summary>
/// Callbacks for login networks. Results are parsed on the library's thread; handlers are called on the main thread.
/// </summary>
internal static class AuthenticationRecievers
{
    public static void operationReciever(nint token, string? error) =>
        OstrelNative.Answer(token, Error(error));

    public static void viewClosedReciever(nint token) => Complete<Action>(token, handler => handler());

    /// <summary>
    /// Serves both loginWithCompletionHandler and loginWithScopes.
    /// </summary>
    public static void credentialsReciever(nint token, string? credentials, string? error) =>
        Reply(token, OstrelAuthenticationCredential.objectFromDictionary(ReadMap(credentials)), error);

    public static void getUserWithIdReciever(nint token, string? user, string? error) =>
        Reply(token, OstrelAuthenticationUser.objectFromDictionary(ReadMap(user)), error);

    public static void getUsersReciever(nint token, string? users, string? error) =>
        Reply(token, iosJsonArrayToList(users, OstrelAuthenticationUser.objectFromDictionary), error);

    public static void getFriendsIdsReciever(nint token, string? ids, string? error) =>
        Reply(token, ReadTexts(ids), error);

    public static void inviteResultReciever(nint token, string? invite, string? error) =>
        Reply(token, OstrelAuthenticationInvite.objectFromDictionary(ReadMap(invite)), error);

    /// <summary>
    /// OfType drops elements that are not maps: a list of one map, a number and a null gives a list
    /// with one entry. If ReadList gives null, the handler gets null, not an empty list.
    /// </summary>
    public static void getGameRequestsReciever(nint token, string? requests, string? error) =>
        Reply(token, ReadList(requests)?.OfType<Dictionary<string, object?>>().ToList(), error);

    public static void getAchievementsReciever(nint token, string? achievements, string? error) =>
        Reply(
            token,
            iosJsonArrayToList(achievements, OstrelAuthenticationAchievement.objectFromDictionary),
            error
        );

    public static void getLeaderboardsReciever(nint token, string? leaderboards, string? error) =>
        Reply(
            token,
            iosJsonArrayToList(leaderboards, OstrelAuthenticationLeaderboard.objectFromDictionary),
            error
        );

    public static void getScoreReciever(nint token, string? score, string? error) =>
        Reply(token, OstrelAuthenticationLeaderboardScore.objectFromDictionary(ReadMap(score)), error);

    public static void getScoresReciever(nint token, string? scores, string? error) =>
        Reply(
            token,
            iosJsonArrayToList(scores, OstrelAuthenticationLeaderboardScore.objectFromDictionary),
            error
        );

    public static void isGroupMemberReciever(nint token, bool isMember, string? error) =>
        Reply(token, isMember, error);

    public static void getAvatarReciever(nint token, string? path, string? error)
    {
        // The return value is not checked, because the handler must be answered even when no
        // picture could be taken.
        AvatarFile.TryTake(path, out Texture? picture);
        Reply(token, picture, error);
    }

    /// <summary>
    /// T is inferred from the parsed result and must fit the handler type behind the token:
    /// isGroupMember, for example, registers an Action of bool and OstrelError, so its result must
    /// be a plain bool.
    /// </summary>
    private static void Reply<T>(nint token, T result, string? error)
    {
        // Parsed here rather than in the lambda, so that this work is done before the handler is
        // queued.
        OstrelError? problem = Error(error);
        Complete<Action<T, OstrelError?>>(token, handler => handler(result, problem));
    }

    private static OstrelError? Error(string? json) => OstrelError.objectFromDictionary(ReadMap(json));
}
