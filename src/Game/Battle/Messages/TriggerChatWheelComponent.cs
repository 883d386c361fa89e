using KNet;

namespace Game;

/// <summary>A character says a phrase of the chat wheel.</summary>
public sealed class TriggerChatWheelComponent
    : TriggerComponent<TriggerChatWheelComponent.TriggerChatWheelMessage>
{
    public EmojiId messageId;

    protected override void Fill(TriggerChatWheelMessage msg) => msg.messageId = messageId;

    public sealed class TriggerChatWheelMessage() : AbstractTriggerMessage(GameMessageType.TriggerChatWheel)
    {
        public EmojiId messageId;

        public override void List(Fields f) => f.Id(ref messageId);
    }
}
