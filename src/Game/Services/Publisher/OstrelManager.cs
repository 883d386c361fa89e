namespace Game;

/// <summary>The game's way to the publisher's services. Off without a key in the settings.</summary>
public sealed partial class OstrelManager : SingletonCrossSceneAutoCreate<OstrelManager>
{
    /// <summary>The numbers under which the publisher counts.</summary>
    public enum Metric
    {
        DebugMetric = 259841,
        TutorialLocationStart = 306655,
        TutorialLocationEnd = 306656,
        OnlineMatchStart = 261064,
        OnlineMatchStartFirst = 261065,
        OnlineMatchFinishFirst = 261066,
        OnlineMatchStartSecond = 306648,
        OnlineMatchFinishSecond = 261067,
        OnlineMatchStartThird = 306649,
        OnlineMatchFinishThird = 261068,
        OnlineMatchStartFourth = 306651,
        OnlineMatchFinishFourth = 306652,
        OnlineMatchStartFifth = 306653,
        OnlineMatchFinishFifth = 306654,
        PlayerLevelUp = 261069,
        OnlineMatchFinishWin = 261070,
        ChestReceivedForCompletedDailyMissions = 261071,
        AnyShopPurchaseWithGold = 261072,
        AnyShopPurchaseWithCrystals = 261073,
        AnyHeroSwapInTeam = 261074,
        GameOnlineWin1 = 946,
        GameOnlineLose1 = 947,
        GameOnlineFinished1 = 948,
        GameOnlineStarted1 = 949,
        GameOfflineFinished = 950,
        GameOfflineStarted = 951,
        LevelUp = 952,
        FirstTimeTutorialStart = 953,
        FirstTimeTutorialFinish = 954,
    }

    /// <summary>Two letters, once the services have started; empty before.</summary>
    public static string Country { get; private set; } = "";

    /// <summary>The player's id with the games service; empty without one.</summary>
    public static string SocialUserId { get; private set; } = "";

    /// <summary>The services have been started.</summary>
    public static bool IsOn { get; private set; }

    [Pending("starts the services")]
    public void InitOstrel() { }

    [Pending("asks the games service who plays")]
    public void SocialLogin(Action done) { }

    [Pending("counts for the publisher")]
    public void AddMetric(Metric metric, int value) { }

    [Pending("plans a notification")]
    public void PlanNotificationForSeasonEnding() { }

    [Pending("plans a notification")]
    public void PlanNotificationForDailyReward() { }

    [Pending("plans a notification")]
    public void PlanNotificationForDailyMarathon() { }

    [Pending("checks the publisher's services")]
    public void CheckIntegration_DebugOnly() { }
}
