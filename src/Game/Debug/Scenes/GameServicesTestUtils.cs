using Ostrel;

/// <summary>Buttons to test the games service.</summary>
public sealed class GameServicesTestUtils : Component
{
    private static readonly Color Asked = new(0, 0, 1);
    private static readonly Color Good = new(0, 1, 0);
    private static readonly Color Bad = new(1, 0, 0);

    [Authored]
    private Text label = null!;

    private static OstrelAuthenticationGoogleGames Service => OstrelAuthenticationGoogleGames.getInstance();

    protected override void OnStart()
    {
        SetStatus("Starting...", Color.Black);
        bool isLoggedIn = Service.isLoggedIn();
        Logger.LogWarning($"Ostrel: Is user already logged in: {isLoggedIn}");
        if (isLoggedIn)
            SetStatus("Already logged in", Good);
        else
            SetStatus("Started", Color.Black);
    }

    [CalledByContent]
    public void OnButton_ShowAchievements()
    {
        Service.showAchievements(static () => { });
        SetStatus("Requested achievements window", Asked);
    }

    [CalledByContent]
    public void OnButton_ShowLeaderboards()
    {
        Service.showAllLeaderboards(static () => { });
        SetStatus("Requested leaderboards window", Asked);
    }

    [CalledByContent]
    public void OnButton_SignOut()
    {
        Service.logout();
        SetStatus("Requested log out", Asked);
    }

    [CalledByContent]
    public void OnButton_SignIn() =>
        Service.loginWithCompletionHandler(
            (credential, error) =>
            {
                Logger.Log(
                    $"Ostrel: Login With Completion Handler:\nCredentials: {credential}\nError:\n{error}"
                );
                if (error != null)
                {
                    SetStatus("Login failed", Bad);
                    Logger.LogError("Ostrel: Login failed");
                    return;
                }
                SetStatus("Login successful", Good);
                Logger.LogWarning("Ostrel: Login successful");
                Logger.Log($"Ostrel: User auth info: {Service.getAuthInfo()}");
                // Logs the identity only, because the rest of the record is private.
                Service.getCurrentUser(
                    static (user, problem) =>
                        Logger.LogWarning(
                            problem != null
                                ? "Ostrel: Get user data failed"
                                : $"Ostrel: Get user data successful: {user?.UserId}"
                        )
                );
            }
        );

    private void SetStatus(string text, Color color)
    {
        label.Value = text;
        label.Color = color;
    }
}
