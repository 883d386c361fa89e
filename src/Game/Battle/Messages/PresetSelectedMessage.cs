using KNet;

namespace Game;

/// <summary>The player has chosen a preset.</summary>
public sealed class PresetSelectedMessage() : AbstractMessage(GameMessageType.PresetSelected)
{
    public int presetIndex;

    public override void List(Fields f) => f.Int(ref presetIndex, 0, 10);
}
