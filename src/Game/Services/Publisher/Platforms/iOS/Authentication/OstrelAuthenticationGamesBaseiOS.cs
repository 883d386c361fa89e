/*
 * Forwards achievement and leaderboard requests to the native games object of a network. Each call
 * registers its handler with Token and names the callback that will parse the answer and complete
 * that handler. The callback must match the handler's type, because the token alone links the two.
 * Nothing is returned directly or stored between calls.
 */
using static Ostrel.iOS.AuthenticationRecievers;
using static Ostrel.iOS.OstrelNative;

namespace Ostrel.iOS;

public sealed class OstrelAuthenticationGamesBaseiOS(nint nativeObject)
    : OstrelAuthenticationGamesProtocolBase
{
    /// <summary>
    /// This native function takes no native object, unlike the one of the same name that the social
    /// class calls with five arguments.
    /// </summary>
    public override void getAvatarForPlayerWithId(
        string playerId,
        OstrelAuthenticationPhotoSize size,
        Action<Texture?, OstrelError?> handler
    ) => Native.getAvatarForPlayerWithIdNative(Token(handler), playerId, (int)size, getAvatarReciever);

    public override void getAchievements(
        Action<List<OstrelAuthenticationAchievement>, OstrelError?> handler
    ) => Native.getAchievementsNative(Token(handler), nativeObject, getAchievementsReciever);

    /// <summary>
    /// The handler has no parameters: it learns that the view was closed, but not whether anything
    /// went wrong.
    /// </summary>
    public override void showAchievements(Action handler) =>
        Native.showAchievementsControllerOnViewControllerNative(
            Token(handler),
            nativeObject,
            viewClosedReciever
        );

    /// <summary>
    /// Steps are sent as a long and answered with an error only, so there is no updated achievement
    /// in the reply.
    /// </summary>
    public override void setSteps(long steps, string achievementId, Action<OstrelError?> handler) =>
        Native.setStepsNative(Token(handler), nativeObject, steps, achievementId, operationReciever);

    public override void getLeaderboards(
        Action<List<OstrelAuthenticationLeaderboard>, OstrelError?> handler
    ) => Native.getLeaderboardsNative(Token(handler), nativeObject, getLeaderboardsReciever);

    public override void showLeaderboardWithId(string leaderboardId, Action handler) =>
        Native.showLeaderboardWithIdNative(Token(handler), nativeObject, leaderboardId, viewClosedReciever);

    public override void showAllLeaderboards(Action handler) =>
        Native.showAllLeaderboardsOnViewControllerNative(Token(handler), nativeObject, viewClosedReciever);

    public override void submitScore(ulong score, string leaderboardId, Action<OstrelError?> handler) =>
        Native.submitScoreNative(Token(handler), nativeObject, score, leaderboardId, operationReciever);

    /// <summary>
    /// Both enums cross to the library as their integer values, so renumbering their members would
    /// change the request without a compile error. The answer is a single score.
    /// </summary>
    public override void getCurrentPlayerScoreForLeaderboardWithId(
        string leaderboardId,
        OstrelAuthenticationLeaderboardTimeScope timeScope,
        OstrelAuthenticationLeaderboardCollectionType collection,
        Action<OstrelAuthenticationLeaderboardScore?, OstrelError?> handler
    ) =>
        Native.getCurrentPlayerScoreForLeaderboardWithIdNative(
            Token(handler),
            nativeObject,
            leaderboardId,
            (int)timeScope,
            (int)collection,
            getScoreReciever
        );

    /// <summary>
    /// Takes the same filters as the request for the current player, but needs getScoresReciever,
    /// which parses a JSON array. With getScoreReciever the result would not fit this handler's
    /// list type.
    /// </summary>
    public override void getAllPlayersScoresForLeaderboardWithId(
        string leaderboardId,
        OstrelAuthenticationLeaderboardTimeScope timeScope,
        OstrelAuthenticationLeaderboardCollectionType collection,
        Action<List<OstrelAuthenticationLeaderboardScore>, OstrelError?> handler
    ) =>
        Native.getAllPlayersScoresForLeaderboardWithIdNative(
            Token(handler),
            nativeObject,
            leaderboardId,
            (int)timeScope,
            (int)collection,
            getScoresReciever
        );
}
