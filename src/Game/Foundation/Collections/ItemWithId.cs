namespace Game;

public abstract class ItemWithId<T, S> : ItemWithIdAbstract
    where T : AbstractEnum
    where S : struct, IIntItemId
{
    [Authored]
    public S id;

    public override int GetIntId(object value) => id.GetId();

    public override string GetEnumName() => AbstractEnum.GetElementNameByValue<T>(GetIntId()) ?? "";

    public override string GetEnumNameWithId() => $"{GetEnumName()} (id = {GetIntId()})";
}
