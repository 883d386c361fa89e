namespace Game.UI2;

/// <summary>The equipment that a hero wears.</summary>
public sealed class EquipmentComponent : Component
{
    [Authored]
    private List<EquipmentScreenItem> _slotItems = [];

    public void RenderInit(int slot, EquipItemId id)
    {
        if (slot >= _slotItems.Count)
            return;
        if (id.value != 0 && EquipConfig.Instance.GetItem(id) is { } item)
            _slotItems[slot].SetData(item, true, true, true);
        else
            _slotItems[slot].SetEnabled(false);
    }
}
