namespace Game.Meta;

public sealed class RecycleWeaponUpgradesRequest()
    : AbstractRequest<RecycleWeaponUpgradesRequest.Response>(RequestType.RecycleWeaponUpgrades)
{
    public enum ResultType
    {
        Success,
        RecycleNotPermitted,
        NothingToRecycle,
    }

    public sealed class Response : ResultResponse<ResultType>
    {
        public KitItemsListData.Reward[] compensation = [];

        public override void List(Wire w)
        {
            base.List(w);
            if (IsSuccess)
                w.Rewards(ref compensation);
        }
    }

    public WeaponId weaponId;

    public override void List(Wire w) => w.Id(ref weaponId);
}
