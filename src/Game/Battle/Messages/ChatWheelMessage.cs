using KNet;

namespace Game;

/// <summary>Requests a phrase of the chat wheel for the sending player.</summary>
public sealed class ChatWheelMessage() : AbstractMessage(GameMessageType.ChatWheel)
{
    public EmojiId messageId;

    public override void List(Fields f) => f.Id(ref messageId);
}
