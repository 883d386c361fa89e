namespace Game.Meta;

public sealed class WakeUpHeroRequest()
    : AbstractRequest<ResultResponse<WakeUpHeroRequest.ResultType>>(RequestType.WakeUpHero)
{
    public enum ResultType
    {
        Success,
        HeroIsNotOnRest,
        NotEnoughCurrency,
    }

    public HeroId heroId;

    public override void List(Wire w) => w.Id(ref heroId);
}
