using KNet;

namespace Game;

/// <summary>Sends a player's movement input to the server.</summary>
public sealed class PlayerInputMessage() : AbstractMessage(GameMessageType.PlayerInput)
{
    public PlayerInput input;

    public override void List(Fields f) => input.List(f);
}
