using Player = Game.BattleManager.Player;

namespace Host;

// Messages from players. They can only change the sender's own state.
public sealed partial class GameServer
{
    /// <returns>False to drop the rest of the packet.</returns>
    private bool OnMessage(MessageReceivedData data)
    {
        if (Find(data.playerId) is not { } player)
            return false;
        return data.msgType switch
        {
            GameMessageType.PlayerInput => data.Handle<PlayerInputMessage>(msg =>
                _battle.HandlePlayerInput(msg.input, player.id, msg.time)
            ),
            GameMessageType.PlayerActionInput => data.Handle<PlayerActionInputMessage>(msg =>
                Act(player, msg.input)
            ),
            GameMessageType.PresetSelected => data.Handle<PresetSelectedMessage>(msg =>
                Choose(player, msg.presetIndex)
            ),
            GameMessageType.GotoBattleOnRespawnScreen => data.Handle<GotoBattleOnRespawnScreenMessage>(_ =>
                player.playerWantsRespawn = true
            ),
            GameMessageType.ChatWheel => data.Handle<ChatWheelMessage>(msg => Say(player, msg.messageId)),
            GameMessageType.Debug => data.Handle<DebugMessage>(msg =>
                OnlineGameDebug.HandleDebugMessage_Server(msg, player.id)
            ),
            _ => false,
        };
    }

    private void Act(Player player, PlayerActionInput input)
    {
        if (_battle.IsGameStarted && !player.ActiveAvatar.IsDead)
            _battle.HandlePlayerActionInput(input, player.id);
    }

    private static void Choose(Player player, int preset)
    {
        if (preset < player.presets.Length && !player.isPresetBlocked[preset])
            player.activePreset = preset;
    }

    private static void Say(Player player, EmojiId phrase)
    {
        TriggerChatWheelComponent wheel = player.ActiveAvatar.Object.Get<TriggerChatWheelComponent>()!;
        wheel.messageId = phrase;
        wheel.Trigger();
    }
}
