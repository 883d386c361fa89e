using KNet;

namespace Game;

/// <summary>The player wants to return to battle.</summary>
public sealed class GotoBattleOnRespawnScreenMessage()
    : AbstractMessage(GameMessageType.GotoBattleOnRespawnScreen);
