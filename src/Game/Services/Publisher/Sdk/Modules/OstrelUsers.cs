/*
 * Defines who is playing as far as the publisher's services know. Platform classes supply
 * getCurrentUser, and the identifier and dictionary helpers are derived from it, so they reflect
 * the user at the time of the call.
 */
namespace Ostrel;

/// <summary>The player's identity in the publisher's services.</summary>
public abstract class OstrelUsers
{
    /// <summary>
    /// Cannot be changed after construction; a new login needs a new object.
    /// </summary>
    public sealed class OstrelUser(string? userId, long loginTime, long registerTime) : OstrelRecord
    {
        public string? UserId => userId;

        // Unix time in seconds.
        public long LoginTime => loginTime;
        public long RegisterTime => registerTime;

        public override Dictionary<string, object?> ToDictionary() =>
            new()
            {
                ["UserId"] = UserId,
                ["LoginTime"] = LoginTime,
                ["RegisterTime"] = RegisterTime,
            };
    }

    public static OstrelUsers getInstance() => OstrelPlatform.Once(platform => platform.NewUsers());

    public abstract void setUserId(string userId);
    public abstract void logoutCurrentUser();
    public abstract string generateUserIdentifier();
    public abstract OstrelUser? getCurrentUser();
    public abstract void sendUserJsonData(Dictionary<string, object?> jsonData);
    public abstract void markCheaterWithFailInt(int failInt, int trueInt, string comment);

    /// <summary>
    /// Null both without a current user and for a user without an identifier.
    /// </summary>
    public virtual string? getCurrentUserIdentifier() => getCurrentUser()?.UserId;

    public Dictionary<string, object?>? getCurrentUserDictionary() => getCurrentUser()?.ToDictionary();
}
