using KNet;

namespace Game;

/// <summary>Events for the local player that come from the server online.</summary>
public static class GameEventsManager
{
    public static void SendPlayerState(string playerId, BattleManager.Player.SyncData data)
    {
        if (
            NetworkEnviroment.IsOffline
            && BattleManager.Instance.OrNull()?.LocalCharacter?.Player is { } player
            && player.id == playerId
        )
            LocalPlayerState.Instance!.PlayerSyncData = data;
    }
}
