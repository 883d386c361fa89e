namespace Game;

/// <summary>How one kind of notification reads.</summary>
public struct GameModeNotification
{
    public EGameModeNotification notificationType;
    public EGameModeNotificationType messageSelectionType;

    /// <summary>Seconds; 0 for the usual time.</summary>
    public int overrideTimeToShowSeconds;
    public int maxArgumentCount;
    public bool showAsWarning;
    public TeamNotification teamMessage;
    public FriendlinessNotification message;
    public SingleNotification msg;
    public BagCarrierNotification bagMessage;

    public readonly bool shouldIgnoreArgsCount =>
        messageSelectionType == EGameModeNotificationType.BasedOnBagCarrier;

    // Keys of texts.
    public record struct TeamNotification(string swatMessageId, string gangMessageId);

    public record struct FriendlinessNotification(string enemyMessageId, string allyMessageId);

    public record struct SingleNotification(string messageId);

    public record struct BagCarrierNotification(
        string bagCarrierTeam,
        string nonBagCarrierTeam,
        string bagCarrier
    );
}
