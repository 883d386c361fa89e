namespace Game.Meta;

public sealed class ChangeWeaponSkinRequest() : AbstractRequest<AccountResponse>(RequestType.ChangeWeaponSkin)
{
    public WeaponId weaponId;
    public WeaponSkinId skinId;

    public override void List(Wire w)
    {
        w.Id(ref weaponId);
        w.Id(ref skinId);
    }
}
