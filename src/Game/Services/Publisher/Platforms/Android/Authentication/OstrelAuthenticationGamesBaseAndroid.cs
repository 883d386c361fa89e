using static Ostrel.Android.Callbacks;

namespace Ostrel.Android;

/// <summary>Handlers are called on Java threads, except for avatars.</summary>
public sealed class OstrelAuthenticationGamesBaseAndroid(JavaObject nativeObject)
    : OstrelAuthenticationGamesProtocolBase
{
    // Callback interfaces of the library's two modules.
    private const string OfAchievements = "games.OstrelAchievements$Ostrel";
    private const string OfLeaderboards = "games.OstrelLeaderBoards$Ostrel";

    public override void getAvatarForPlayerWithId(
        string playerId,
        OstrelAuthenticationPhotoSize size,
        Action<Texture?, OstrelError?> handler
    ) => AskForAvatar(nativeObject, handler);

    public override void getAchievements(
        Action<List<OstrelAuthenticationAchievement>, OstrelError?> handler
    ) =>
        Achievements(error => handler([], error))
            ?.Call(
                "getList",
                false,
                List(OfAchievements + "AchievementListCallback", JavaRecords.Achievement, handler)
            );

    public override void showAchievements(Action handler) =>
        Achievements(_ => handler())
            ?.Call("showAll", Done(OfAchievements + "ShowAchievementsCallback", _ => handler()));

    public override void setSteps(long steps, string achievementId, Action<OstrelError?> handler) =>
        Achievements(handler)
            ?.Call(
                "setSteps",
                achievementId,
                steps,
                Done(OfAchievements + "ShowAchievementsCallback", handler)
            );

    public override void getLeaderboards(
        Action<List<OstrelAuthenticationLeaderboard>, OstrelError?> handler
    ) =>
        Leaderboards(error => handler([], error))
            ?.Call(
                "getList",
                false,
                List(OfLeaderboards + "LeaderboardListCallback", JavaRecords.Leaderboard, handler)
            );

    public override void showLeaderboardWithId(string leaderboardId, Action handler) =>
        Leaderboards(_ => handler())
            ?.Call("show", leaderboardId, Done(OfLeaderboards + "ShowLeaderboardCallback", _ => handler()));

    public override void showAllLeaderboards(Action handler) =>
        Leaderboards(_ => handler())
            ?.Call("showAll", Done(OfLeaderboards + "ShowLeaderboardCallback", _ => handler()));

    public override void submitScore(ulong score, string leaderboardId, Action<OstrelError?> handler) =>
        Leaderboards(handler)
            ?.Call(
                "submitScore",
                leaderboardId,
                long.CreateSaturating(score),
                Done(OfLeaderboards + "SubmitScoreCallback", handler)
            );

    public override void getCurrentPlayerScoreForLeaderboardWithId(
        string leaderboardId,
        OstrelAuthenticationLeaderboardTimeScope timeScope,
        OstrelAuthenticationLeaderboardCollectionType collection,
        Action<OstrelAuthenticationLeaderboardScore?, OstrelError?> handler
    ) =>
        Leaderboards(error => handler(null, error))
            ?.Call(
                "getCurrentPlayerScore",
                leaderboardId,
                (int)timeScope,
                (int)collection,
                Result(OfLeaderboards + "GetScoreCallback", JavaRecords.Score, handler)
            );

    public override void getAllPlayersScoresForLeaderboardWithId(
        string leaderboardId,
        OstrelAuthenticationLeaderboardTimeScope timeScope,
        OstrelAuthenticationLeaderboardCollectionType collection,
        Action<List<OstrelAuthenticationLeaderboardScore>, OstrelError?> handler
    ) =>
        Leaderboards(error => handler([], error))
            ?.Call(
                "getTopScores",
                leaderboardId,
                (int)timeScope,
                (int)collection,
                int.MaxValue,
                false,
                List(OfLeaderboards + "GetScoreListCallback", JavaRecords.Score, handler)
            );

    private JavaObject? Achievements(Action<OstrelError> missing) => Module("getAchievements", missing);

    private JavaObject? Leaderboards(Action<OstrelError> missing) => Module("getLeaderBoards", missing);

    private JavaObject? Module(string getter, Action<OstrelError> missing)
    {
        JavaObject? module = nativeObject.Call<JavaObject>(getter);
        if (module == null)
            missing(OstrelError.NotSupported);
        return module;
    }
}
