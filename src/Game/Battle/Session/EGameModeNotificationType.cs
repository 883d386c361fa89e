namespace Game;

/// <summary>Determines which text a notification uses.</summary>
public enum EGameModeNotificationType
{
    TeamBased,
    EnemyOrAlly,
    AllPlayers,
    BasedOnBagCarrier,
    Count,
}
