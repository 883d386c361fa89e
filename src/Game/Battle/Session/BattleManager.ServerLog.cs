/*
 * Keeps recent debug lines in memory and also writes them to the logger; on a pure client,
 * messages are ignored. Reading with an empty filter returns the live list itself, otherwise a new
 * list.
 */
using KNet;

namespace Game;

// Debug log of the server.
public sealed partial class BattleManager
{
    private const int MaxServerLogLines = 1000;

    private readonly List<string> _serverSideDebugMessages = [];

    public void AddServerDebugMessage(string text, bool showAsError = false)
    {
        if (!NetworkEnviroment.IsServerOrOffline)
            return;
        if (showAsError)
            Logger.LogError("server dbg: " + text);
        else
            Logger.LogWarning("server dbg: " + text);
        // At 1000 lines the oldest 500 go at once, so the list isn't shifted for each new message.
        if (_serverSideDebugMessages.Count >= MaxServerLogLines)
            _serverSideDebugMessages.RemoveRange(0, MaxServerLogLines / 2);
        _serverSideDebugMessages.Add(text);
    }

    /// <param name="subString">Empty to return all lines.</param>
    public List<string> GetServerDebugMessages(string subString) =>
        subString.Length == 0
            ? _serverSideDebugMessages
            : _serverSideDebugMessages.FindAll(line => line.Contains(subString));
}
