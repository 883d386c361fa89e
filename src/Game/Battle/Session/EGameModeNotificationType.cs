namespace Game;

/// <summary>By what the text of a notification is chosen.</summary>
public enum EGameModeNotificationType
{
    TeamBased,
    EnemyOrAlly,
    AllPlayers,
    BasedOnBagCarrier,
    Count,
}
