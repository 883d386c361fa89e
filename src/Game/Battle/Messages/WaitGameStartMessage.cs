using KNet;

namespace Game;

/// <summary>The battle is about to start.</summary>
public sealed class WaitGameStartMessage() : AbstractMessage(GameMessageType.WaitGameStart)
{
    /// <summary>Seconds.</summary>
    public int duration;

    public override void List(Fields f) => f.Int(ref duration, 0, 60);
}
