/*
 * Sends debug replies, log text and lines to draw from the server to clients. Two lists of player
 * ids on the scene's instance say who gets the log and who gets the lines; Subscribe fills them,
 * and each sending method ends in Respond. The log and line methods do nothing unless the program
 * is the server.
 */
using KNet;

namespace Game;

// Debug data that the server sends to developers who have requested it.
public sealed partial class OnlineGameDebug
{
    private readonly List<string> PlayersToReceiveDebugLines = [];
    private readonly List<string> PlayersToReceiveDebugLog = [];

    public static void SendResponseToClient(string playerId, DebugMessage cmd, string data) =>
        Respond(playerId, cmd.debugCmd, data);

    public static void SendDebugLogToInterestedPlayers(string msg) => SendDebugLogToClients(msg);

    public static void SendDebugLogToClients(string text)
    {
        if (!NetworkEnviroment.IsServer)
            return;
        foreach (string id in GetInstance().PlayersToReceiveDebugLog)
            Respond(id, DebugLog, text);
    }

    /// <param name="color">Name of the colour.</param>
    public static void SendDebugLineSegmentToAllPlayers(Vector3 from, Vector3 to, string color) =>
        SendDebugLineSegmentToClient("", from, to, color);

    public static void SendDebugLineSegmentToPlayer(
        string playerId,
        Vector3 from,
        Vector3 to,
        string color
    ) => SendDebugLineSegmentToClient(playerId, from, to, color);

    /// <param name="optionalPlayerId">Empty for all players who have requested lines.</param>
    public static void SendDebugLineSegmentToClient(
        string optionalPlayerId,
        Vector3 from,
        Vector3 to,
        string color
    )
    {
        if (!NetworkEnviroment.IsServer)
            return;
        // Written once for all recipients. The client knows "red", "green" and "blue" and draws
        // any other name in white.
        string line = WriteLine(color, from, to);
        // Without an id only subscribers get the line, even when the call comes from
        // SendDebugLineSegmentToAllPlayers.
        if (optionalPlayerId.Length > 0)
            Respond(optionalPlayerId, DrawLine, line);
        else
            foreach (string id in GetInstance().PlayersToReceiveDebugLines)
                Respond(id, DrawLine, line);
    }

    private static void Respond(string playerId, string command, string result)
    {
        DebugMessageResponse message = AbstractMessage.GetMessage<DebugMessageResponse>(
            GameMessageType.DebugResponse
        );
        (message.debugCmd, message.debugCmdResult) = (command, result);
        NetworkEnviroment.Server.SendMessage(message, playerId, UDPSendType.Reliable);
    }

    private static void Subscribe(List<string> players, string playerId)
    {
        // Removes players who have left the battle.
        players.RemoveAll(id => !BattleManager.Instance.Exists() || FindPlayer(id) == null);
        // A duplicate id would bring the player each line twice. The list is pruned only when
        // somebody subscribes, not when something is sent.
        if (!players.Contains(playerId))
            players.Add(playerId);
    }

    /// <summary>
    /// Null if there is no battle or the id is not in it; in both cases Subscribe drops the id.
    /// </summary>
    private static BattleManager.Player? FindPlayer(string id) =>
        BattleManager.Instance.OrNull()?.Players.Find(player => player.id == id);
}
