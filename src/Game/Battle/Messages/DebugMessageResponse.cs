/*
 * Carries the command's text together with its result, both limited to 200, which is twice the
 * limit that DebugMessage sets under the same constant name.
 */
using KNet;

namespace Game;

/// <summary>The answer to a developer's command.</summary>
public sealed class DebugMessageResponse() : AbstractMessage(GameMessageType.DebugResponse)
{
    public const int MaxDebugCmdLen = 200;

    public string debugCmd = "";
    public string debugCmdResult = "";

    public override void List(Fields f)
    {
        f.String(ref debugCmd, MaxDebugCmdLen);
        f.String(ref debugCmdResult, MaxDebugCmdLen);
    }
}
