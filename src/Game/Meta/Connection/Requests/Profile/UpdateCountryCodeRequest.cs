namespace Game.Meta;

public sealed class UpdateCountryCodeRequest()
    : AbstractRequest<AccountResponse>(RequestType.UpdateCountryCode)
{
    public string countryCode = "";

    public override void List(Wire w) => w.Str(ref countryCode);
}
