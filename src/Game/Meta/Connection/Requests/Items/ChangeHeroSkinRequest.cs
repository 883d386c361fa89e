namespace Game.Meta;

public sealed class ChangeHeroSkinRequest() : AbstractRequest<AccountResponse>(RequestType.ChangeHeroSkin)
{
    public HeroSkinId skinId;

    /// <summary>The hero, whatever the name says.</summary>
    public HeroId heroSkinId;

    public override void List(Wire w)
    {
        w.Id(ref skinId);
        w.Id(ref heroSkinId);
    }
}
