/*
 * Keeps the user's id in memory only, from setUserId until logoutCurrentUser.
 */
namespace Ostrel.Fake;

/// <summary>Stores the user's identity, but does not send it.</summary>
public sealed class OstrelUsersEditor : OstrelUsers
{
    private string? _currentUserId;

    public override void setUserId(string userId) => _currentUserId = userId;

    public override void logoutCurrentUser() => _currentUserId = null;

    public override string generateUserIdentifier() => "1111-user-fake";

    /// <summary>
    /// Builds a new object on each call; its id is null before setUserId and after
    /// logoutCurrentUser.
    /// </summary>
    public override OstrelUser getCurrentUser() => new(_currentUserId, 0, 0);

    public override void sendUserJsonData(Dictionary<string, object?> jsonData) { }

    public override void markCheaterWithFailInt(int failInt, int trueInt, string comment) { }
}
