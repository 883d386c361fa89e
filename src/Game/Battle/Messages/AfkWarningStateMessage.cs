using KNet;

namespace Game;

/// <summary>Starts or cancels the warning that an idle player will be removed.</summary>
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
