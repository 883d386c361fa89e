using KNet;

namespace Game;

/// <summary>One frame of a player's movement.</summary>
public sealed class PlayerInputMessage() : AbstractMessage(GameMessageType.PlayerInput)
{
    public PlayerInput input;

    public override void List(Fields f) => input.List(f);
}
