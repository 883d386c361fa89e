/*
 * Keeps track of the current player through one shared object, created on first use. The
 * identifier and dictionary helpers both derive their result from getCurrentUser.
 */
namespace Ostrel;

/// <summary>Who plays, as the publisher knows him.</summary>
public abstract class OstrelUsers
{
    /// <summary>
    /// Values are fixed at construction, so a change of user needs a new object.
    /// </summary>
    public class OstrelUser(string? userId, long loginTime, long registerTime) : OstrelRecord
    {
        public string? UserId => userId;

        // Seconds since 1970.
        public long LoginTime => loginTime;
        public long RegisterTime => registerTime;

        public override Dictionary<string, object?> ToDictionary() =>
            new()
            {
                ["userId"] = UserId,
                ["loginTime"] = LoginTime,
                ["registerTime"] = RegisterTime,
            };
    }

    private static readonly Lazy<OstrelUsers> _self = new(() => new Desktop.OstrelUsersDesktop());

    public static OstrelUsers getInstance() => _self.Value;

    public abstract void setUserId(string userId);
    public abstract void logoutCurrentUser();
    public abstract string generateUserIdentifier();
    public abstract OstrelUser? getCurrentUser();
    public abstract void sendUserJsonData(Dictionary<string, object?> jsonData);
    public abstract void markCheaterWithFailInt(int failInt, int trueInt, string comment);

    /// <summary>
    /// Null means either that there is no current user or that the user has no id.
    /// </summary>
    public string? getCurrentUserIdentifier() => getCurrentUser()?.UserId;

    /// <summary>
    /// Null without a current user, unlike a dictionary with a null id.
    /// </summary>
    public Dictionary<string, object?>? getCurrentUserDictionary() => getCurrentUser()?.ToDictionary();
}
