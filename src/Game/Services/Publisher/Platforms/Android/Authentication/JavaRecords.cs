using static Ostrel.Android.OstrelHelper;

namespace Ostrel.Android;

/// <summary>Converts Java objects of the networks to records. Null gives an empty record.</summary>
internal static class JavaRecords
{
    public static OstrelAuthenticationUser User(JavaObject? user) =>
        user == null
            ? new()
            : new()
            {
                UserId = user.Call<string>("userId"),
                FullName = user.Call<string>("fullName"),
                FirstName = user.Call<string>("firstName"),
                MiddleName = user.Call<string>("middleName"),
                LastName = user.Call<string>("lastName"),
                NickName = user.Call<string>("nick"),
                SocialId = Network(user),
            };

    public static OstrelAuthenticationAccessToken Token(JavaObject? token) =>
        token == null
            ? new()
            : new()
            {
                AccessToken = token.Call<string>("accessToken"),
                TokenSecret = token.Call<string>("tokenSecret"),
                AuthorizedScopes = ReadTexts(token.Call<JavaObject>("getGrantedScopes")).ConvertAll(Scope),
                SocialId = Network(token),
            };

    public static OstrelAuthenticationCredential Credential(JavaObject? credential) =>
        credential == null
            ? new()
            : new()
            {
                AccessToken = Token(credential.Call<JavaObject>("getAuthInfo")),
                User = User(credential.Call<JavaObject>("getUser")),
                UserIdentifier = credential.Call<string>("getUserId"),
            };

    public static OstrelAuthenticationAchievement Achievement(JavaObject achievement) =>
        new()
        {
            AchievementId = achievement.Call<string>("achievementId"),
            Name = achievement.Call<string>("name"),
            AchievementDescription = achievement.Call<string>("description"),
            State = (OstrelAuthenticationAchievementState)achievement.Call<int>("state"),
            IsIncremental = achievement.Call<bool>("isIncremental"),
            NumberOfSteps = achievement.Call<int>("totalSteps"),
            CompletedSteps = achievement.Call<int>("currentSteps"),
            SocialId = OstrelAuthenticationNetwork.GoogleGames,
        };

    public static OstrelAuthenticationLeaderboard Leaderboard(JavaObject leaderboard) =>
        new()
        {
            LeaderboardId = leaderboard.Call<string>("leaderboardId"),
            Name = leaderboard.Call<string>("name"),
            IsAscending = leaderboard.Call<bool>("isAscending"),
        };

    /// <summary>Negative values, which mean "unknown" in Java, are converted to 0.</summary>
    public static OstrelAuthenticationLeaderboardScore Score(JavaObject? score) =>
        score == null
            ? new()
            : new()
            {
                Rank = ulong.CreateSaturating(score.Call<long>("rank")),
                Score = ulong.CreateSaturating(score.Call<long>("rawScore")),
                DisplayRank = score.Call<string>("displayRank"),
                DisplayScore = score.Call<string>("displayScore"),
                PlayerId = User(score.Call<JavaObject>("player")).UserId,
            };

    public static List<Dictionary<string, object?>> GameRequests(JavaObject? requests)
    {
        string? json = Class("OstrelJson").Call<string>("stringWithList", requests);
        return [.. OstrelJSONHelper.ReadList(json)?.OfType<Dictionary<string, object?>>() ?? []];
    }

    // The library supports only three scopes.
    public static string ScopeText(OstrelAuthenticationScope scope) =>
        scope switch
        {
            OstrelAuthenticationScope.FacebookEmail => "email",
            OstrelAuthenticationScope.FacebookFriends => "user_friends",
            _ => "public_profile",
        };

    private static OstrelAuthenticationScope Scope(string text) =>
        text switch
        {
            "email" => OstrelAuthenticationScope.FacebookEmail,
            "user_friends" => OstrelAuthenticationScope.FacebookFriends,
            _ => OstrelAuthenticationScope.FacebookUserAboutMe,
        };

    private static OstrelAuthenticationNetwork Network(JavaObject record) =>
        (OstrelAuthenticationNetwork)(record.Call<JavaObject>("socialId")?.Call<int>("getValue") ?? 0);
}
