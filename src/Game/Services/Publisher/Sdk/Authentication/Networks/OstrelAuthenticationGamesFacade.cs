namespace Ostrel;

/// <summary>A network with achievements and leaderboards.</summary>
public abstract class OstrelAuthenticationGamesFacade(OstrelAuthenticationNetwork network)
    : OstrelAuthenticationFacade(network),
        OstrelAuthenticationGames
{
    private readonly OstrelAuthenticationGamesProtocolBase gamesProtocolClass =
        OstrelAuthenticationGamesProtocolBase.getImplementationForNetwork(network);

    public void getAvatarForPlayerWithId(
        string playerId,
        OstrelAuthenticationPhotoSize size,
        Action<Texture?, OstrelError?> handler
    ) => gamesProtocolClass.getAvatarForPlayerWithId(playerId, size, handler);

    public void getAchievements(Action<List<OstrelAuthenticationAchievement>, OstrelError?> handler) =>
        gamesProtocolClass.getAchievements(handler);

    public void showAchievements(Action handler) => gamesProtocolClass.showAchievements(handler);

    public void setSteps(long steps, string achievementId, Action<OstrelError?> handler) =>
        gamesProtocolClass.setSteps(steps, achievementId, handler);

    public void getLeaderboards(Action<List<OstrelAuthenticationLeaderboard>, OstrelError?> handler) =>
        gamesProtocolClass.getLeaderboards(handler);

    public void showLeaderboardWithId(string leaderboardId, Action handler) =>
        gamesProtocolClass.showLeaderboardWithId(leaderboardId, handler);

    public void showAllLeaderboards(Action handler) => gamesProtocolClass.showAllLeaderboards(handler);

    public void submitScore(ulong score, string leaderboardId, Action<OstrelError?> handler) =>
        gamesProtocolClass.submitScore(score, leaderboardId, handler);

    public void getCurrentPlayerScoreForLeaderboardWithId(
        string leaderboardId,
        OstrelAuthenticationLeaderboardTimeScope timeScope,
        OstrelAuthenticationLeaderboardCollectionType collection,
        Action<OstrelAuthenticationLeaderboardScore?, OstrelError?> handler
    ) =>
        gamesProtocolClass.getCurrentPlayerScoreForLeaderboardWithId(
            leaderboardId,
            timeScope,
            collection,
            handler
        );

    public void getAllPlayersScoresForLeaderboardWithId(
        string leaderboardId,
        OstrelAuthenticationLeaderboardTimeScope timeScope,
        OstrelAuthenticationLeaderboardCollectionType collection,
        Action<List<OstrelAuthenticationLeaderboardScore>, OstrelError?> handler
    ) =>
        gamesProtocolClass.getAllPlayersScoresForLeaderboardWithId(
            leaderboardId,
            timeScope,
            collection,
            handler
        );
}
