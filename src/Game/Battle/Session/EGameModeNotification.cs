namespace Game;

/// <summary>What players are told about the match. The numbers travel.</summary>
public enum EGameModeNotification
{
    CapturePointsStart,
    CapturePointsMainPointUnlocked,
    CapturePointsPointCaptured,
    ZoneControlCapturePoints,
    DominationCapturePoints,

    /// <summary>With the seconds left.</summary>
    MatchEnding,
    FinalCountdown,
    ScavengingObjectPicked,
    ScavengingObjectDelivered,
    ScavengingStart,

    /// <summary>A team is close to winning.</summary>
    ScoreReached,

    /// <summary>The money case lies free.</summary>
    DeathmatchBagPickBag,
    DeathmatchBagIsCarried,
    Count,
}
