/*
 * Describes one leaderboard, without its scores, and converts it to and from a dictionary. Both
 * directions use the same five keys, which must be kept in step. Scores are separate records that
 * carry their own LeaderboardId.
 */
namespace Ostrel;

/// <summary>A leaderboard.</summary>
public sealed class OstrelAuthenticationLeaderboard : OstrelRecord
{
    public string? LeaderboardId;
    public string? Name;
    public string? IconUrl;
    public bool IsAscending;
    public OstrelAuthenticationNetwork SocialId;

    /// <summary>
    /// A null dictionary gives null; IsAscending passes false as its default.
    /// </summary>
    public static OstrelAuthenticationLeaderboard? objectFromDictionary(Dictionary<string, object?>? dict) =>
        dict == null
            ? null
            : new()
            {
                LeaderboardId = dict.Text("leaderboardId"),
                Name = dict.Text("name"),
                IconUrl = dict.Text("iconUrl"),
                IsAscending = OstrelJSONHelper.safeGetBoolFromDictionary(dict, "isAscending", false),
                SocialId = dict.Enum<OstrelAuthenticationNetwork>("socialId"),
            };

    /// <summary>
    /// Null texts are handed on too; Present builds the final dictionary.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        Present(
            new()
            {
                ["leaderboardId"] = LeaderboardId,
                ["name"] = Name,
                ["iconUrl"] = IconUrl,
                ["isAscending"] = IsAscending,
                ["socialId"] = SocialId,
            }
        );
}
