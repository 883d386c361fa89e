namespace Game.Meta;

public sealed class RevertUsedWeaponBlueprintsRequest()
    : AbstractRequest<ResultResponse<RevertUsedWeaponBlueprintsRequest.ResultType>>(
        RequestType.RevertUsedWeaponBlueprints
    )
{
    public enum ResultType
    {
        Success,
        Error,
    }

    public WeaponId weaponId;
    public int[] weaponBlueprintIds = [];

    public override void List(Wire w)
    {
        w.Id(ref weaponId);
        w.U16s(ref weaponBlueprintIds);
    }
}
