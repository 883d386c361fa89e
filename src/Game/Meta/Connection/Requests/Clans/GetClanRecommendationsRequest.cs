/*
 * Fetches recommended clans for a country code as a list of previews.
 */
namespace Game.Meta;

public sealed class GetClanRecommendationsRequest()
    : AbstractRequest<ClansResponse>(RequestType.GetClanRecommendations)
{
    public string countryCode = "";

    public override void List(Wire w) => w.Str(ref countryCode);
}
