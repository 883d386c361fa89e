using KNet;

namespace Game;

/// <summary>A player says a phrase of the chat wheel.</summary>
public sealed class ChatWheelMessage() : AbstractMessage(GameMessageType.ChatWheel)
{
    public EmojiId messageId;

    public override void List(Fields f) => f.Id(ref messageId);
}
