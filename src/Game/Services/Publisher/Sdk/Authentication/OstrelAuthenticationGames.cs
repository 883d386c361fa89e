/*
 * Contract for achievements and leaderboards, which OstrelAuthenticationGamesProtocolBase declares
 * again as abstract functions. Calls return nothing; results arrive through the handler. The show
 * functions take a plain Action, which carries no error to the caller.
 */
namespace Ostrel;

/// <summary>Functions of a games service. Handlers receive either a result or an error.</summary>
public interface OstrelAuthenticationGames
{
    /// <summary>
    /// The list is not declared nullable, so implementers are expected to pass a list even
    /// alongside an error.
    /// </summary>
    void getAchievements(Action<List<OstrelAuthenticationAchievement>, OstrelError?> handler);
    void showAchievements(Action handler);
    void setSteps(long steps, string achievementId, Action<OstrelError?> handler);
    void getLeaderboards(Action<List<OstrelAuthenticationLeaderboard>, OstrelError?> handler);
    void showLeaderboardWithId(string leaderboardId, Action handler);
    void showAllLeaderboards(Action handler);
    void submitScore(ulong score, string leaderboardId, Action<OstrelError?> handler);
    /// <summary>
    /// The score is nullable, unlike the lists, so handlers check it before use.
    /// </summary>
    void getCurrentPlayerScoreForLeaderboardWithId(
        string leaderboardId,
        OstrelAuthenticationLeaderboardTimeScope timeScope,
        OstrelAuthenticationLeaderboardCollectionType collection,
        Action<OstrelAuthenticationLeaderboardScore?, OstrelError?> handler
    );
    void getAllPlayersScoresForLeaderboardWithId(
        string leaderboardId,
        OstrelAuthenticationLeaderboardTimeScope timeScope,
        OstrelAuthenticationLeaderboardCollectionType collection,
        Action<List<OstrelAuthenticationLeaderboardScore>, OstrelError?> handler
    );
}
