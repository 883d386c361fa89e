namespace Game;

/// <summary>Notifications about the match. The values are sent over the network.</summary>
public enum EGameModeNotification
{
    CapturePointsStart,
    CapturePointsMainPointUnlocked,
    CapturePointsPointCaptured,
    ZoneControlCapturePoints,
    DominationCapturePoints,

    /// <summary>The argument is the number of seconds left.</summary>
    MatchEnding,
    FinalCountdown,
    ScavengingObjectPicked,
    ScavengingObjectDelivered,
    ScavengingStart,

    /// <summary>A team is close to the winning score.</summary>
    ScoreReached,

    /// <summary>The money case is on the ground.</summary>
    DeathmatchBagPickBag,
    DeathmatchBagIsCarried,
    Count,
}
