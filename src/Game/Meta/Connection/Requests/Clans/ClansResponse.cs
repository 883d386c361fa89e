/*
 * Returns clan previews for both the leaderboard and the recommendations.
 */
namespace Game.Meta;

public sealed class ClansResponse : AbstractResponse
{
    public ClanPreviewInfo[] clans = [];

    public override void List(Wire w) => w.Records(ref clans);
}
