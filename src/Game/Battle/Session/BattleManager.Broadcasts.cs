/*
 * Delivers game mode notifications, effects and chat phrases. Offline they are handled at once; a
 * server builds a separate message for each human player and sends it reliably. On a client the
 * notification and effect methods do nothing, and only chat phrases are sent, to the server.
 * TurnOffCharacterPerks stands apart and reverts modifiers through a delayed coroutine.
 */
using KNet;

namespace Game;

// Events for all players: sent as messages by a server, handled directly when offline.
public sealed partial class BattleManager
{
    /// <param name="ownerId">The player who caused the event and isn't notified.</param>
    public void SendGameModeNotification(
        EGameModeNotification notification,
        TeamId team = TeamId.GANG,
        string ownerId = "",
        params ReadOnlySpan<string> args
    )
    {
        if (NetworkEnviroment.IsOffline)
        {
            if (!GameUI.Instance.Exists() || ownerId != "" && LocalCharacter?.Player?.id == ownerId)
                return;
            GameModeNotificationMessage msg = Make(args);
            GameUI.Instance.ShowGameModeNotification(msg);
            // Nothing is sent offline, so the message is released here by hand.
            msg.Release();
        }
        else if (NetworkEnviroment.IsServer)
            foreach (Player player in _players)
                if (!player.isBot && player.id != ownerId)
                    NetworkEnviroment.Server.SendMessageIfSynced(Make(args), player.id, UDPSendType.Reliable);

        // The span is passed in because a local function can't capture a ref struct; notification
        // and team are captured.
        GameModeNotificationMessage Make(ReadOnlySpan<string> args)
        {
            GameModeNotificationMessage msg = AbstractMessage.GetMessage<GameModeNotificationMessage>(
                GameMessageType.GameModeNotification
            );
            msg.notificationType = notification;
            msg.teamId = team;
            // Leaves only this call's arguments in the list, even if the message has been used
            // before.
            msg.args.Clear();
            foreach (string arg in args)
                msg.args.Add(arg);
            return msg;
        }
    }

    /// <summary>Plays an effect at the bone that the effect's settings name.</summary>
    public void GlobalPlayNetworkFx(FxId id, Character character)
    {
        // Does nothing for an id without settings. Falls back to the character's own object if
        // there is no effect component or no such bone.
        if (FXConfig.Instance.GetItem(id) is { } effect)
            GlobalPlayNetworkFx(id, character.effect.OrNull()?.GetRootBone(effect.bone) ?? character.Object);
    }

    /// <summary>
    /// Reads the position and rotation at the moment of the call; the object itself isn't passed
    /// on.
    /// </summary>
    public void GlobalPlayNetworkFx(FxId id, SceneObject at) =>
        GlobalPlayNetworkFx(id, at.Position, at.Rotation, 1);

    public void GlobalPlayNetworkFx(FxId id, Vector3 position, Quaternion rotation, float scale)
    {
        if (NetworkEnviroment.IsOffline)
            EffectLogic.Play(id, position, rotation, scale);
        else if (NetworkEnviroment.IsServer)
            foreach (Player player in _players)
            {
                if (player.isBot)
                    continue;
                GamePlayFxMessage msg = AbstractMessage.GetMessage<GamePlayFxMessage>(
                    GameMessageType.GamePlayFx
                );
                msg.fxId = id;
                msg.location = position;
                msg.quaternion = rotation;
                msg.scale = scale;
                NetworkEnviroment.Server.SendMessageIfSynced(msg, player.id, UDPSendType.Reliable);
            }
    }

    /// <summary>Sends a chat phrase for the local player.</summary>
    public void SendChatwheelMessage(EmojiId id) => SendChatwheelMessage(LocalCharacter, id);

    /// <summary>
    /// Offline the event is raised with the owner. A client sends only the phrase id, so the owner
    /// has no influence there.
    /// </summary>
    public void SendChatwheelMessage(Character? owner, EmojiId id)
    {
        if (NetworkEnviroment.IsOffline)
            OnChatWheelMessage?.Invoke(id, owner);
        else if (NetworkEnviroment.IsClient)
        {
            ChatWheelMessage msg = AbstractMessage.GetMessage<ChatWheelMessage>(GameMessageType.ChatWheel);
            msg.messageId = id;
            NetworkEnviroment.Client.SendMessage(msg, UDPSendType.Reliable);
        }
    }

    /// <summary>Removes modifiers after some seconds of real time, regardless of slow motion.</summary>
    public void TurnOffCharacterPerks(
        Character character,
        float delay,
        IReadOnlyList<AbstractModificator> modificators
    ) => Run(RevertLater(character, delay, modificators));

    /// <summary>
    /// Goes through the list only after the delay, so the caller mustn't change or reuse it in the
    /// meantime.
    /// </summary>
    private static IEnumerator<Wait> RevertLater(
        Character character,
        float delay,
        IReadOnlyList<AbstractModificator> modificators
    )
    {
        yield return Wait.RealSeconds(delay);
        // The character may have disappeared during the wait.
        if (!character.Exists())
            yield break;
        foreach (AbstractModificator modificator in modificators)
            modificator.RevertModifications(character);
    }
}
