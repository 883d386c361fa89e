/*
 * Holds one player's score and rank and converts them to and from a dictionary. The keys in both
 * methods must match. Rank and Score are unsigned numbers, while DisplayRank and DisplayScore are
 * texts stored as given, so changing a number does not update its text.
 */
namespace Ostrel;

/// <summary>A player's score and rank in a leaderboard.</summary>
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
    /// A null dictionary gives null. A rank or score that takes the default becomes 0.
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

    /// <summary>
    /// Rank and score go in as ulong, not as text.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        Present(
            new()
            {
                ["rank"] = Rank,
                ["displayRank"] = DisplayRank,
                ["score"] = Score,
                ["displayScore"] = DisplayScore,
                ["playerId"] = PlayerId,
                ["leaderboardId"] = LeaderboardId,
                ["socialId"] = SocialId,
            }
        );
}
