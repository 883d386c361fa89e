using KNet;

namespace Game;

/// <summary>Sends the time at which the player may respawn.</summary>
public sealed class PlayerStateValueMessage() : AbstractMessage(GameMessageType.PlayerStateValue)
{
    public readonly BattleManager.Player.SyncData data = new();

    public override void List(Fields f) => data.List(f);
}
