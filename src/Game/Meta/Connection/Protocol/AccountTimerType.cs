namespace Game.Meta;

/// <summary>Timed events after which the client requests a new account record.</summary>
public enum AccountTimerType
{
    LeagueSeason = 0,
    Shop = 1,
    ResendMatchReadyEvent = 2,
    TutorialSceneFinished = 3,
    VideoAdItemNotificationReceived = 5,
    SendVideoAdNotify = 6,
    SetShopSlots = 7,
    RateUs = 8,
    RateUsCustom = 9,
}
