namespace Game;

/// <summary>Texts and display options for one type of notification.</summary>
public struct GameModeNotification
{
    public EGameModeNotification notificationType;
    public EGameModeNotificationType messageSelectionType;

    /// <summary>In seconds; 0 for the default duration.</summary>
    public int overrideTimeToShowSeconds;
    public int maxArgumentCount;
    public bool showAsWarning;
    public TeamNotification teamMessage;
    public FriendlinessNotification message;
    public SingleNotification msg;
    public BagCarrierNotification bagMessage;

    public readonly bool shouldIgnoreArgsCount =>
        messageSelectionType == EGameModeNotificationType.BasedOnBagCarrier;

    /// <summary>The text key for this player.</summary>
    public readonly string GetId(int numArgs, string firstArg, TeamId playerTeam, bool isAlly)
    {
        string? key = messageSelectionType switch
        {
            EGameModeNotificationType.TeamBased => playerTeam == TeamId.SWAT
                ? teamMessage.swatMessageId
                : teamMessage.gangMessageId,
            EGameModeNotificationType.EnemyOrAlly => isAlly ? message.allyMessageId : message.enemyMessageId,
            EGameModeNotificationType.AllPlayers => msg.messageId,
            EGameModeNotificationType.BasedOnBagCarrier => IsCarrier ? bagMessage.bagCarrier
            : isAlly ? bagMessage.bagCarrierTeam
            : bagMessage.nonBagCarrierTeam,
            _ => "",
        };
        return numArgs >= 2 ? $"{key}_{numArgs}" : key ?? "";
    }

    private static bool IsCarrier =>
        BattleManager.Instance.OrNull()?.LocalCharacter.OrNull()?.picker is { HasAnyItem: true };

    // Text keys.
    public record struct TeamNotification(string? swatMessageId, string? gangMessageId);

    public record struct FriendlinessNotification(string? enemyMessageId, string? allyMessageId);

    public record struct SingleNotification(string? messageId);

    public record struct BagCarrierNotification(
        string? bagCarrierTeam,
        string? nonBagCarrierTeam,
        string? bagCarrier
    );
}
