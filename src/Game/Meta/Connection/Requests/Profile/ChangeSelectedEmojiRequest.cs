namespace Game.Meta;

public sealed class ChangeSelectedEmojiRequest()
    : AbstractRequest<ResultResponse<ChangeSelectedEmojiRequest.ChangeSelectedEmojiResultType>>(
        RequestType.ChangeSelectedEmoji
    )
{
    public enum ChangeSelectedEmojiResultType
    {
        Success,
        Error,
    }

    public EmojiId itemIdForSlot1;
    public EmojiId itemIdForSlot2;
    public EmojiId itemIdForSlot3;
    public EmojiId itemIdForSlot4;
    public EmojiId itemIdForSlot5;
    public EmojiId itemIdForSlot6;

    public override void List(Wire w)
    {
        w.Id(ref itemIdForSlot1);
        w.Id(ref itemIdForSlot2);
        w.Id(ref itemIdForSlot3);
        w.Id(ref itemIdForSlot4);
        w.Id(ref itemIdForSlot5);
        w.Id(ref itemIdForSlot6);
    }
}
