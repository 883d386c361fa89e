namespace Game;

/// <summary>The services of the publisher.</summary>
[Pending("the service itself")]
public sealed partial class OstrelManager : SingletonCrossSceneAutoCreate<OstrelManager>
{
    /// <summary>Two letters, once the service has started.</summary>
    public static string Country => "";

    /// <summary>The player's id with the publisher; empty without one.</summary>
    public static string SocialUserId => "";

    public void InitOstrel() { }

    public void SocialLogin(Action done) { }

    public void PlanNotificationForSeasonEnding() { }

    public void PlanNotificationForDailyReward() { }

    public void PlanNotificationForDailyMarathon() { }
}
