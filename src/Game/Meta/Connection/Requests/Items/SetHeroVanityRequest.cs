namespace Game.Meta;

public sealed class SetHeroVanityRequest()
    : AbstractRequest<ResultResponse<SetHeroVanityRequest.ResultType>>(RequestType.SetHeroVanityItem)
{
    public enum ResultType
    {
        Success,
        InvalidRequest,
    }

    public HeroId heroId;
    public VanityItemId vanityItemId;

    public override void List(Wire w)
    {
        w.Id(ref heroId);
        w.Id(ref vanityItemId);
    }
}
