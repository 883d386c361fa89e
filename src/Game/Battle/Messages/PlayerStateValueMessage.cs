using KNet;

namespace Game;

/// <summary>When the player may return to battle.</summary>
public sealed class PlayerStateValueMessage() : AbstractMessage(GameMessageType.PlayerStateValue)
{
    public readonly BattleManager.Player.SyncData data = new();

    public override void List(Fields f) => data.List(f);
}
