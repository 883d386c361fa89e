/*
 * Base for the code that reaches achievements and leaderboards on a given platform. Callers get an
 * instance from getImplementationForNetwork, which hands the network to the current platform, and
 * then work through the abstract functions without knowing the concrete type. Results come back
 * through the handler that was passed in.
 */
namespace Ostrel;

/// <summary>Platform-specific access to achievements and leaderboards of one network.</summary>
public abstract class OstrelAuthenticationGamesProtocolBase : OstrelAuthenticationGames
{
    /// <summary>
    /// The subclass is chosen by OstrelPlatform.Current at the time of the call, so support for a
    /// network is added in the platform's NewGames, not here.
    /// </summary>
    public static OstrelAuthenticationGamesProtocolBase getImplementationForNetwork(
        OstrelAuthenticationNetwork network
    ) => OstrelPlatform.Current.NewGames(network);

    /// <summary>
    /// Not part of OstrelAuthenticationGames, so a caller holding just that interface cannot reach
    /// it.
    /// </summary>
    public abstract void getAvatarForPlayerWithId(
        string playerId,
        OstrelAuthenticationPhotoSize size,
        Action<Texture?, OstrelError?> handler
    );
    public abstract void getAchievements(Action<List<OstrelAuthenticationAchievement>, OstrelError?> handler);
    public abstract void showAchievements(Action handler);
    public abstract void setSteps(long steps, string achievementId, Action<OstrelError?> handler);
    public abstract void getLeaderboards(Action<List<OstrelAuthenticationLeaderboard>, OstrelError?> handler);
    public abstract void showLeaderboardWithId(string leaderboardId, Action handler);
    public abstract void showAllLeaderboards(Action handler);
    public abstract void submitScore(ulong score, string leaderboardId, Action<OstrelError?> handler);
    public abstract void getCurrentPlayerScoreForLeaderboardWithId(
        string leaderboardId,
        OstrelAuthenticationLeaderboardTimeScope timeScope,
        OstrelAuthenticationLeaderboardCollectionType collection,
        Action<OstrelAuthenticationLeaderboardScore?, OstrelError?> handler
    );
    public abstract void getAllPlayersScoresForLeaderboardWithId(
        string leaderboardId,
        OstrelAuthenticationLeaderboardTimeScope timeScope,
        OstrelAuthenticationLeaderboardCollectionType collection,
        Action<List<OstrelAuthenticationLeaderboardScore>, OstrelError?> handler
    );
}
