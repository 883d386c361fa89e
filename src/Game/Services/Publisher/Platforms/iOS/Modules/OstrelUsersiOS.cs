/*
 * Passes user identity, user data and cheater marks to the native library. The current user comes
 * back as JSON text, which getCurrentUser turns into an OstrelUser through ostrelUserFromJson.
 */
using Ostrel.JSON;
using static Ostrel.iOS.OstrelNative;

namespace Ostrel.iOS;

public sealed class OstrelUsersiOS : OstrelUsers
{
    public override void setUserId(string userId) => Native.setUserIdNative(userId);

    public override void logoutCurrentUser() => Native.logoutCurrentUserNative();

    public override string generateUserIdentifier() => Native.generateUserIdentifierNative();

    /// <summary>
    /// Null or empty text gives null. Text that parses to a null or empty map gives a user with a
    /// null id and zero times instead, so a non-null result need not have an id.
    /// </summary>
    public override OstrelUser? getCurrentUser() =>
        Native.getCurrentUserNative() is { Length: > 0 } json
            ? ostrelUserFromJson(OstrelJSONHelper.ReadMap(json))
            : null;

    public override string getCurrentUserIdentifier() => Native.getCurrentUserIdentifierNative();

    public override void sendUserJsonData(Dictionary<string, object?> jsonData) =>
        Native.sendUserJsonDataNative(Json.Serialize(jsonData));

    public override void markCheaterWithFailInt(int failInt, int trueInt, string comment) =>
        Native.markCheaterWithFailIntNative(failInt, trueInt, comment);

    /// <summary>Logs only the number of known fields.</summary>
    private static OstrelUser ostrelUserFromJson(Dictionary<string, object?>? dict)
    {
        if (dict is not { Count: > 0 })
        {
            Logger.Log("OstrelJsonUser parsed can not parse user");
            return new(null, 0, 0);
        }
        Logger.Log($"OstrelJsonUser parsed user with {dict.Count} entries");
        return new(dict.Text("userId"), Time("loginTime"), Time("registerTime"));

        // Times are read as double, rounded to the nearest whole number and clamped to long: 12.6
        // becomes 13, 2.5 becomes 2 because halves go to the even number, and 1e30 becomes
        // long.MaxValue.
        long Time(string key) => long.CreateSaturating(Math.Round(OstrelJSONHelper.Parse(dict, key, 0.0)));
    }
}
