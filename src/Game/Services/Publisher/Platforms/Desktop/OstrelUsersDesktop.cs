/*
 * Keeps the current user in memory and passes changes of user to the server connection.
 * getCurrentUser returns null until setUserId is called and again after a logout.
 */
namespace Ostrel.Desktop;

public sealed class OstrelUsersDesktop : OstrelUsers
{
    private OstrelUser? _user;

    /// <summary>
    /// Replaces the user object even for the same id, so its time starts anew.
    /// </summary>
    public override void setUserId(string userId)
    {
        _user = new(userId, Clock.Utc.ToUnixTimeSeconds(), 0);
        OstrelServiceDesktop.Server?.SetUser(userId);
    }

    public override void logoutCurrentUser()
    {
        _user = null;
        OstrelServiceDesktop.Server?.SetUser("");
    }

    /// <summary>
    /// Gives 32 hexadecimal digits without hyphens, new at each call; the result is not made the
    /// current user.
    /// </summary>
    public override string generateUserIdentifier() => Guid.NewGuid().ToString("N");

    public override OstrelUser? getCurrentUser() => _user;

    public override void sendUserJsonData(Dictionary<string, object?> jsonData) =>
        OstrelServiceDesktop.Server?.Send("userData", jsonData);

    public override void markCheaterWithFailInt(int failInt, int trueInt, string comment) =>
        OstrelServiceDesktop.Server?.Send(
            "cheater",
            new()
            {
                ["fail"] = failInt,
                ["true"] = trueInt,
                ["comment"] = comment,
            }
        );
}
