/*
 * Declares the native functions for login, friends, achievements and leaderboards, with default
 * bodies that return neutral values or do nothing. A caller gets a network's object from a
 * SharedInstance function and passes it as native to the shared functions; the single-network ones
 * partly omit it. The token comes back as the first callback argument and leads to the handler
 * waiting for that request. The default bodies here never invoke a callback, so without an
 * implementation no answer arrives.
 */
namespace Ostrel.iOS;

// Login networks. "native" is the library's object for a network.
public partial interface IOstrelNative
{
    /// <summary>
    /// The default 0 is a null handle.
    /// </summary>
    nint Facebook_SharedInstance_Native() => 0;
    nint Kindlenet_SharedInstance_Native() => 0;
    nint AppleGameCenter_SharedInstance_Native() => 0;
    nint SignInWithApple_SharedInstance_Native() => 0;
    nint Amazon_SharedInstance_Native() => 0;
    nint Varnhold_SharedInstance_Native() => 0;

    // Login.
    void delegateNativeSetter(nint token, nint native, TextCallback callback) { }
    /// <summary>
    /// Token and native are both nint, so swapping them compiles; keep the token first.
    /// </summary>
    void loginNative(nint token, nint native, TextCallback callback) { }
    /// <summary>
    /// Unlike loginNative, this reports a result and an error as two separate texts, either of
    /// which may be null.
    /// </summary>
    void loginWithCompletionHandlerNative(nint token, nint native, AnswerCallback callback) { }
    void loginWithScopesNative(nint token, nint native, string requestedScopes, AnswerCallback callback) { }
    /// <summary>
    /// Has no token or callback, so the caller is not told when the logout has finished.
    /// </summary>
    void logoutNative(nint native) { }
    bool isLoggedInNative(nint native) => false;
    /// <summary>
    /// The user arrives through the callback, whereas isLoggedInNative answers at once.
    /// </summary>
    void getCurrentUserNative(nint token, nint native, AnswerCallback callback) { }
    string getAuthInfoNative(nint native) => "";
    int socialIdNative(nint native) => 0;

    // Friends.
    void getAvatarForPlayerWithIdNative(
        nint token,
        nint native,
        string playerId,
        int size,
        AnswerCallback callback
    ) { }
    void getFriendsIdsNative(nint token, nint native, AnswerCallback callback) { }
    void getUserWithIdNative(nint token, nint native, string userId, AnswerCallback callback) { }
    /// <summary>
    /// Several ids travel in one string, unlike the single userId of getUserWithIdNative.
    /// </summary>
    void getUsersWithIdsNative(nint token, nint native, string usersIds, AnswerCallback callback) { }
    void showPostOnWallDialogNative(nint token, nint native, string post, TextCallback callback) { }
    void sendInviteNative(nint token, nint native, string invite, AnswerCallback callback) { }
    void sendGameRequestNative(nint token, nint native, string invite, AnswerCallback callback) { }
    void getGameRequestsNative(nint token, nint native, AnswerCallback callback) { }

    // Achievements and leaderboards.
    void getAvatarForPlayerWithIdNative(nint token, string playerId, int size, AnswerCallback callback) { }
    void getAchievementsNative(nint token, nint native, AnswerCallback callback) { }
    /// <summary>
    /// SignalCallback carries only the token, so it reports that something happened but no result
    /// or error.
    /// </summary>
    void showAchievementsControllerOnViewControllerNative(
        nint token,
        nint native,
        SignalCallback callback
    ) { }
    /// <summary>
    /// The callback has one text, with no separate places for result and error.
    /// </summary>
    void setStepsNative(nint token, nint native, long steps, string achievementId, TextCallback callback) { }
    void getLeaderboardsNative(nint token, nint native, AnswerCallback callback) { }
    void showLeaderboardWithIdNative(
        nint token,
        nint native,
        string leaderboardId,
        SignalCallback callback
    ) { }
    void showAllLeaderboardsOnViewControllerNative(nint token, nint native, SignalCallback callback) { }
    /// <summary>
    /// The score is unsigned, so a negative managed score needs handling before the call.
    /// </summary>
    void submitScoreNative(
        nint token,
        nint native,
        ulong score,
        string leaderboardId,
        TextCallback callback
    ) { }
    /// <summary>
    /// The time scope and the collection are adjacent ints, so the compiler does not notice if they
    /// are swapped.
    /// </summary>
    void getCurrentPlayerScoreForLeaderboardWithIdNative(
        nint token,
        nint native,
        string leaderboardId,
        int timeScope,
        int collection,
        AnswerCallback callback
    ) { }
    /// <summary>
    /// Takes the same filters as the current player's score and also answers with one result text,
    /// even for many scores.
    /// </summary>
    void getAllPlayersScoresForLeaderboardWithIdNative(
        nint token,
        nint native,
        string leaderboardId,
        int timeScope,
        int collection,
        AnswerCallback callback
    ) { }

    // Game Center only. The library spells "Completion" with a Cyrillic letter here.
    void resetAchievementsWithСompletionHandlerNative(nint token, TextCallback callback) { }
    /// <summary>
    /// This overload and the next two have no native argument. The argument count alone selects
    /// them over the shared versions, so leaving out native by mistake can still compile.
    /// </summary>
    void getFriendsIdsNative(nint token, AnswerCallback callback) { }
    void getUserWithIdNative(nint token, string userId, AnswerCallback callback) { }
    void getUsersWithIdsNative(nint token, string usersIds, AnswerCallback callback) { }

    // Facebook only.
    void deleteGameRequestWithIdNative(nint token, string requestId, TextCallback callback) { }

    // Kindlenet only.
    void sendPostOnWallNative(nint token, nint native, string post, TextCallback callback) { }
    /// <summary>
    /// The extra userId is the only difference from the overload above. Both ids and the post are
    /// strings, so their order matters.
    /// </summary>
    void sendPostOnWallNative(nint token, nint native, string post, string userId, TextCallback callback) { }
    void getInAppFriendsIdsNative(nint token, nint native, AnswerCallback callback) { }
    void getFriendsIdsAvailableForInviteNative(nint token, nint native, AnswerCallback callback) { }
    void getFriendsIdsAvailableForGameRequestNative(nint token, nint native, AnswerCallback callback) { }
    void joinGroupNative(nint token, nint native, string groupId, TextCallback callback) { }
    void leaveGroupNative(nint token, nint native, string groupId, TextCallback callback) { }
    /// <summary>
    /// Membership comes as a bool with an optional error, so check the error before relying on a
    /// false.
    /// </summary>
    void isGroupMemberNative(nint token, nint native, string groupId, MembershipCallback callback) { }
}
