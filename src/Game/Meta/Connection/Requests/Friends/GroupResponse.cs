namespace Game.Meta;

public sealed class GroupResponse<TResult> : AbstractResponse
    where TResult : struct, Enum
{
    public TResult result;
    public GroupInfo groupInfo = new();

    public override void List(Wire w)
    {
        w.Enum(ref result);
        w.Record(ref groupInfo);
    }
}
