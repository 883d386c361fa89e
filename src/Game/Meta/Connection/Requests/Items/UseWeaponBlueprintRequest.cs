namespace Game.Meta;

public sealed class UseWeaponBlueprintRequest()
    : AbstractRequest<ResultResponse<UseWeaponBlueprintRequest.ResultType>>(RequestType.UseWeaponBlueprint)
{
    public enum ResultType
    {
        Success,
        Error,
    }

    public WeaponBlueprintId weaponBlueprintId;
    public WeaponId weaponId;

    public override void List(Wire w)
    {
        w.Id(ref weaponBlueprintId);
        w.Id(ref weaponId);
    }
}
