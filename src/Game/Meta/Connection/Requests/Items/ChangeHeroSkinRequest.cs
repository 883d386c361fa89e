namespace Game.Meta;

public sealed class ChangeHeroSkinRequest() : AbstractRequest<AccountResponse>(RequestType.ChangeHeroSkin)
{
    public HeroSkinId skinId;

    /// <summary>Id of the hero, despite the name.</summary>
    public HeroId heroSkinId;

    public override void List(Wire w)
    {
        w.Id(ref skinId);
        w.Id(ref heroSkinId);
    }
}
