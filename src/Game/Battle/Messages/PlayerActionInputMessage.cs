using KNet;

namespace Game;

/// <summary>Sends a player's action input to the server.</summary>
public sealed class PlayerActionInputMessage() : AbstractMessage(GameMessageType.PlayerActionInput)
{
    public PlayerActionInput input;

    public override void List(Fields f) => input.List(f);
}
