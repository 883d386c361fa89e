/*
 * Holds one achievement with its state and step progress, and converts it to and from a
 * dictionary. objectFromDictionary and ToDictionary share the same eleven keys, so a field added
 * to one must be added to the other. The fields are plain storage, so whoever fills them keeps
 * CompletedSteps, NumberOfSteps and State in agreement.
 */
namespace Ostrel;

/// <summary>An achievement in a games service.</summary>
public sealed class OstrelAuthenticationAchievement : OstrelRecord
{
    public string? AchievementId;
    public string? Name;
    public string? AchievementDescription;
    public string? AdditionalDescription;
    /// <summary>
    /// Starts as Unlocked in a new object, since that member has the value 0; set it explicitly.
    /// </summary>
    public OstrelAuthenticationAchievementState State;
    public bool IsIncremental;
    public long NumberOfSteps;
    public long CompletedSteps;
    public string? RevealedIconUrl;
    public string? UnlockedIconUrl;
    public OstrelAuthenticationNetwork SocialId;

    /// <summary>
    /// A null dictionary gives null. Steps default to 1 in total and 0 completed, so an entry
    /// without step data reads as a single step not yet done.
    /// </summary>
    public static OstrelAuthenticationAchievement? objectFromDictionary(Dictionary<string, object?>? dict) =>
        dict == null
            ? null
            : new()
            {
                AchievementId = dict.Text("achievementId"),
                Name = dict.Text("name"),
                AchievementDescription = dict.Text("achievementDescription"),
                AdditionalDescription = dict.Text("additionalDescription"),
                State = dict.Enum<OstrelAuthenticationAchievementState>("state"),
                IsIncremental = OstrelJSONHelper.safeGetBoolFromDictionary(dict, "isIncremental", false),
                NumberOfSteps = OstrelJSONHelper.safeGetIntFromDictionary(dict, "numberOfSteps", 1),
                CompletedSteps = OstrelJSONHelper.safeGetIntFromDictionary(dict, "completedSteps", 0),
                RevealedIconUrl = dict.Text("revealedIconUrl"),
                UnlockedIconUrl = dict.Text("unlockedIconUrl"),
                SocialId = dict.Enum<OstrelAuthenticationNetwork>("socialId"),
            };

    /// <summary>
    /// The values, nulls included, are handed to Present, which makes the final dictionary.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        Present(
            new()
            {
                ["achievementId"] = AchievementId,
                ["name"] = Name,
                ["achievementDescription"] = AchievementDescription,
                ["additionalDescription"] = AdditionalDescription,
                ["state"] = State,
                ["isIncremental"] = IsIncremental,
                ["numberOfSteps"] = NumberOfSteps,
                ["completedSteps"] = CompletedSteps,
                ["revealedIconUrl"] = RevealedIconUrl,
                ["unlockedIconUrl"] = UnlockedIconUrl,
                ["socialId"] = SocialId,
            }
        );
}
