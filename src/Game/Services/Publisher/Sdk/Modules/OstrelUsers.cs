namespace Ostrel;

/// <summary>Who plays, as the publisher knows him.</summary>
public abstract class OstrelUsers
{
    public sealed class OstrelUser(string? userId, long loginTime, long registerTime) : OstrelRecord
    {
        public string? UserId => userId;

        // Seconds since 1970.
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

    public virtual string? getCurrentUserIdentifier() => getCurrentUser()?.UserId;

    public Dictionary<string, object?>? getCurrentUserDictionary() => getCurrentUser()?.ToDictionary();
}
