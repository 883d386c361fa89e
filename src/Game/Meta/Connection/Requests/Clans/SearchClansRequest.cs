namespace Game.Meta;

public sealed class SearchClansRequest() : AbstractRequest<ClansResponse>(RequestType.SearchClans)
{
    public string countryCode = "";
    public string query = "";

    public override void List(Wire w)
    {
        w.Str(ref countryCode);
        w.Str(ref query);
    }
}
