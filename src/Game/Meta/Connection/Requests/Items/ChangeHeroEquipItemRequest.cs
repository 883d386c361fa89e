namespace Game.Meta;

public sealed class ChangeHeroEquipItemRequest()
    : AbstractRequest<ChangeHeroEquipItemRequest.Response>(RequestType.ChangeHeroEquipItem)
{
    public enum ChangeHeroEquipItemResultType
    {
        Success,
        Error,
    }

    public enum ChangeHeroEquipItemResultErrorType
    {
        UnknownError,
        ItemTypeMismatch,
        ItemLevelMismatch,
        HeroClassMismatch,
    }

    public sealed class Response : AbstractResponse
    {
        public ChangeHeroEquipItemResultType result;
        public ChangeHeroEquipItemResultErrorType errorType;
        public int slot;
        public Account account = new();

        public override void List(Wire w)
        {
            w.Enum(ref result);
            w.Enum(ref errorType);
            if (result != ChangeHeroEquipItemResultType.Error)
                errorType = default;
            w.U8(ref slot);
            w.Record(ref account);
        }
    }

    public HeroId heroId;
    public EquipItemId itemIdForSlot1;
    public EquipItemId itemIdForSlot2;
    public EquipItemId itemIdForSlot3;
    public EquipItemId itemIdForSlot4;

    public override void List(Wire w)
    {
        w.Id(ref heroId);
        w.Id(ref itemIdForSlot1);
        w.Id(ref itemIdForSlot2);
        w.Id(ref itemIdForSlot3);
        w.Id(ref itemIdForSlot4);
    }
}
