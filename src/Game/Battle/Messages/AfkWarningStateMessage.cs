using KNet;

namespace Game;

/// <summary>The player is idle and will be removed, or no longer.</summary>
public sealed class AfkWarningStateMessage() : AbstractMessage(GameMessageType.AfkWarningState)
{
    public bool AfkWarningActive;

    /// <summary>Seconds.</summary>
    public int AfkWarningTimeLeft;

    public override void List(Fields f)
    {
        f.Bool(ref AfkWarningActive);
        f.Int(ref AfkWarningTimeLeft, 0, 256);
    }
}
