/*
 * Carries a command and its parameter as two strings, each listed with a limit of 100 and in the
 * same order for both directions.
 */
using KNet;

namespace Game;

/// <summary>A developer's command to the battle.</summary>
public sealed class DebugMessage() : AbstractMessage(GameMessageType.Debug)
{
    public const int MaxDebugCmdLen = 100;

    public string debugCmd = "";
    public string debugCmdParam = "";

    public override void List(Fields f)
    {
        f.String(ref debugCmd, MaxDebugCmdLen);
        f.String(ref debugCmdParam, MaxDebugCmdLen);
    }
}
