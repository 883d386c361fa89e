using KNet;

namespace Game;

// Warns idle players and removes them from an online match.
public sealed partial class BattleManager
{
    /// <summary>Called once per frame on a game server.</summary>
    public void CheckPlayerAfkTimers()
    {
        if (!NetworkEnviroment.IsServer)
            return;
        GameplayConfig config = GameplayConfig.Instance;
        int now = Now;
        foreach (Player player in _players)
        {
            if (player.isBot || player.aiControlled || !player.enableAfkChecks)
            {
                player.lastNonAfkInputTime = now;
                continue;
            }
            // A player who can't act isn't idle; a visible warning is withdrawn below.
            if (
                IsGameFinished
                || player.ActiveAvatar.IsDead
                || !NetworkEnviroment.Server.IsPlayerSynced(player.id)
            )
                player.lastNonAfkInputTime = now;
            bool isIdle = now - player.lastNonAfkInputTime > config.NumSecondsToTriggerAfkWarning * 1000;
            if (player.showAfkWarning && !isIdle)
                ShowAfkWarning(player, false, 0);
            else if (!player.showAfkWarning && isIdle)
            {
                player.afkWarningStartedTime = now;
                ShowAfkWarning(player, true, config.NumSecondsToDisconnectAfterAfkWarning);
            }
            else if (
                player.showAfkWarning
                && now - player.afkWarningStartedTime > config.NumSecondsToDisconnectAfterAfkWarning * 1000
            )
            {
                player.lastNonAfkInputTime = now;
                player.showAfkWarning = false;
                ServerManager.DisconnectPlayerByAfk(player.id);
            }
        }
    }

    private static void ShowAfkWarning(Player player, bool isShown, int secondsLeft)
    {
        player.showAfkWarning = isShown;
        AfkWarningStateMessage msg = AbstractMessage.GetMessage<AfkWarningStateMessage>(
            GameMessageType.AfkWarningState
        );
        msg.AfkWarningActive = isShown;
        msg.AfkWarningTimeLeft = secondsLeft;
        NetworkEnviroment.Server.SendMessageIfSynced(msg, player.id, UDPSendType.Reliable);
    }
}
