using KNet;

namespace Game;

/// <summary>Requests a respawn.</summary>
public sealed class GotoBattleOnRespawnScreenMessage()
    : AbstractMessage(GameMessageType.GotoBattleOnRespawnScreen);
