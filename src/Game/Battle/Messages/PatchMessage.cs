using KNet;

namespace Game;

/// <summary>The player has earned a badge.</summary>
public sealed class PatchMessage() : AbstractMessage(GameMessageType.Patch)
{
    public PatchId patchId;

    public override void List(Fields f) => f.Id(ref patchId);
}
