/*
 * Carries one leaderboard score with its rank and converts it to and from a dictionary. The keys
 * in objectFromDictionary and ToDictionary must stay the same. Rank and Score are numbers, while
 * DisplayRank and DisplayScore are separate texts that nothing here derives from them.
 */
namespace Ostrel;

/// <summary>A player's place among the best.</summary>
public sealed class OstrelAuthenticationLeaderboardScore : OstrelRecord
{
    public ulong Rank;
    public string? DisplayRank;
    public ulong Score;
    public string? DisplayScore;
    public string? PlayerId;
    public string? LeaderboardId;
    public OstrelAuthenticationNetwork SocialId;

    /// <summary>
    /// A null dictionary gives null; rank and score pass 0 as their default.
    /// </summary>
    public static OstrelAuthenticationLeaderboardScore? objectFromDictionary(
        Dictionary<string, object?>? dict
    ) =>
        dict == null
            ? null
            : new()
            {
                Rank = OstrelJSONHelper.Parse<ulong>(dict, "rank", 0),
                DisplayRank = dict.Text("displayRank"),
                Score = OstrelJSONHelper.Parse<ulong>(dict, "score", 0),
                DisplayScore = dict.Text("displayScore"),
                PlayerId = dict.Text("playerId"),
                LeaderboardId = dict.Text("leaderboardId"),
                SocialId = dict.Enum<OstrelAuthenticationNetwork>("socialId"),
            };

    public override Dictionary<string, object?> ToDictionary()
    {
        // Numbers and network are written even when zero: Rank 0, Score 1500 and no texts give
        // three entries, rank, score and socialId.
        Dictionary<string, object?> dict = new()
        {
            ["rank"] = Rank,
            ["score"] = Score,
            ["socialId"] = SocialId,
        };
        if (DisplayRank != null)
            dict["displayRank"] = DisplayRank;
        if (DisplayScore != null)
            dict["displayScore"] = DisplayScore;
        if (PlayerId != null)
            dict["playerId"] = PlayerId;
        if (LeaderboardId != null)
            dict["leaderboardId"] = LeaderboardId;
        return dict;
    }
}
