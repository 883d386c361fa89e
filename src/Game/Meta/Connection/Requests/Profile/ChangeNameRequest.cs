namespace Game.Meta;

public sealed class ChangeNameRequest() : AbstractRequest<AccountResponse>(RequestType.ChangeName)
{
    public string name = "";

    public override void List(Wire w) => w.Str(ref name);
}
