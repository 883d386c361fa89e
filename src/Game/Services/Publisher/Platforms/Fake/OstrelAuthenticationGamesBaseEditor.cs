/*
 * Answers requests for achievements, leaderboards, scores and avatars without any game service.
 * Handlers are called before the method returns, so callers must be ready for that. Those that
 * accept an error get NoLibrary, along with null or an empty list where data is expected.
 */
namespace Ostrel.Fake;

/// <summary>Has no achievements and no leaderboards.</summary>
public sealed class OstrelAuthenticationGamesBaseEditor : OstrelAuthenticationGamesProtocolBase
{
    public override void getAvatarForPlayerWithId(
        string playerId,
        OstrelAuthenticationPhotoSize size,
        Action<Texture?, OstrelError?> handler
    ) => handler(null, OstrelError.NoLibrary);

    /// <summary>
    /// The list is empty, not null, so a handler can go through it even before it looks at the
    /// error.
    /// </summary>
    public override void getAchievements(
        Action<List<OstrelAuthenticationAchievement>, OstrelError?> handler
    ) => handler([], OstrelError.NoLibrary);

    /// <summary>
    /// No screen opens and the handler cannot take an error, so it is simply called, which lets a
    /// game that waits for it continue.
    /// </summary>
    public override void showAchievements(Action handler) => handler();

    public override void setSteps(long steps, string achievementId, Action<OstrelError?> handler) =>
        handler(OstrelError.NoLibrary);

    public override void getLeaderboards(
        Action<List<OstrelAuthenticationLeaderboard>, OstrelError?> handler
    ) => handler([], OstrelError.NoLibrary);

    public override void showLeaderboardWithId(string leaderboardId, Action handler) => handler();

    public override void showAllLeaderboards(Action handler) => handler();

    public override void submitScore(ulong score, string leaderboardId, Action<OstrelError?> handler) =>
        handler(OstrelError.NoLibrary);

    /// <summary>
    /// A single score has no empty form, so the handler gets null here, unlike the list below.
    /// </summary>
    public override void getCurrentPlayerScoreForLeaderboardWithId(
        string leaderboardId,
        OstrelAuthenticationLeaderboardTimeScope timeScope,
        OstrelAuthenticationLeaderboardCollectionType collection,
        Action<OstrelAuthenticationLeaderboardScore?, OstrelError?> handler
    ) => handler(null, OstrelError.NoLibrary);

    public override void getAllPlayersScoresForLeaderboardWithId(
        string leaderboardId,
        OstrelAuthenticationLeaderboardTimeScope timeScope,
        OstrelAuthenticationLeaderboardCollectionType collection,
        Action<List<OstrelAuthenticationLeaderboardScore>, OstrelError?> handler
    ) => handler([], OstrelError.NoLibrary);
}
