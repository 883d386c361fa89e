/*
 * Fetches the public profile of a clan by its id.
 */
namespace Game.Meta;

public sealed class GetClanInfoRequest()
    : AbstractRequest<GetClanInfoRequest.Response>(RequestType.GetClanInfo)
{
    public sealed class Response : AbstractResponse
    {
        /// <summary>
        /// Null if the response's flag is 0, so callers must check.
        /// </summary>
        public ClanInfo? clanInfo;

        public override void List(Wire w) => w.Optional(ref clanInfo);
    }

    public string clanId = "";

    public override void List(Wire w) => w.Str(ref clanId);
}
