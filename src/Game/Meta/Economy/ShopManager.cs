namespace Game;

/// <summary>What the shop shows.</summary>
[Pending("the service itself")]
public sealed partial class ShopManager : SingletonCrossSceneAutoCreate<ShopManager>
{
    public void UpdateData() { }

    public int GetNumberOfSlotsToSave() => 0;

    public void SaveShopDataChanges(Action success, Action failure) { }
}
