/*
 * Fetches the clan leaderboard for a country code as a list of previews.
 */
namespace Game.Meta;

public sealed class GetClanLeaderboardRequest()
    : AbstractRequest<ClansResponse>(RequestType.GetClanLeaderboard)
{
    public string countryCode = "";

    public override void List(Wire w) => w.Str(ref countryCode);
}
