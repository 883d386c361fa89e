/*
 * Wraps one PlayerActionInput, whose List works on the field in place and decides the layout.
 */
using KNet;

namespace Game;

/// <summary>Buttons that a player pressed.</summary>
public sealed class PlayerActionInputMessage() : AbstractMessage(GameMessageType.PlayerActionInput)
{
    public PlayerActionInput input;

    public override void List(Fields f) => input.List(f);
}
