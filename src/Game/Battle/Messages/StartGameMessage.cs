using KNet;

namespace Game;

/// <summary>The battle starts, at this battle time.</summary>
public sealed class StartGameMessage() : AbstractMessage(GameMessageType.StartGame)
{
    public int serverTime;

    public override void List(Fields f) => f.Time(ref serverTime);
}
