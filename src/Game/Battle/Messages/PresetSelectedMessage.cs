using KNet;

namespace Game;

/// <summary>Sends the preset that the player has selected.</summary>
public sealed class PresetSelectedMessage() : AbstractMessage(GameMessageType.PresetSelected)
{
    public int presetIndex;

    public override void List(Fields f) => f.Int(ref presetIndex, 0, 10);
}
