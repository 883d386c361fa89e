namespace Game.UI2;

// Equipping, unequipping and selling items.
public sealed partial class EquipmentScreen
{
    /// <summary>Lists the items in the inventory, including changes that haven't been sent yet.</summary>
    private void BuildList()
    {
        foreach (EquipmentScreenItem cell in _cells)
            _itemPool.StoreItem(cell);
        _cells.Clear();
        _listItems.Clear();
        Dictionary<EquipItemId, int> counts = [];
        // A server may list an item more than once.
        foreach (Account.EquipItem owned in Account.Instance.EquipItems)
            counts[owned.id] = counts.GetValueOrDefault(owned.id) + owned.count;
        foreach (EquipItemId id in Saved(_hero!))
            counts[id] = counts.GetValueOrDefault(id) + 1;
        foreach (EquipItemId id in _slots)
            counts[id] = counts.GetValueOrDefault(id) - 1;
        foreach ((EquipItemId id, int count) in counts.OrderBy(entry => entry.Key.value))
        {
            if (Item(id) is not { } item)
                continue;
            for (int i = 0; i < count; i++)
            {
                int index = _listItems.Count;
                EquipmentScreenItem cell = AddCell();
                _listItems.Add(cell);
                cell.SetData(item, true, _hero!.level >= item.minHeroLevel, IsTypeFree(item), () =>
                    SetSelectedItem(index)
                );
                cell.SetSelected(index == _selectedSlotId);
            }
        }
        UiElements.Show(_emptyBag, _listItems.Count == 0);
        _itemsRoot.IsActive = _listItems.Count > 0;
        while (_cells.Count < LeastCells)
            AddCell().SetEnabled(false);
        if (_selectedSlotId >= _listItems.Count)
            _selectedSlotId = -1;
    }

    private EquipmentScreenItem AddCell()
    {
        EquipmentScreenItem cell = _itemPool.GetItem(_itemsRoot);
        cell.Object.Index = int.MaxValue;
        _cells.Add(cell);
        return cell;
    }

    public void OnEquipItem()
    {
        if (Selected is not { } item)
            return;
        if (Focused is { } replaced)
            Report("Remove", replaced.id);
        _slots[_equippedSlotId] = item.id;
        Report("Equip", item.id);
        _heroItemsChanged = true;
        int empty = Array.FindIndex(_slots, id => id.value == 0);
        if (empty >= 0)
            _equippedSlotId = empty;
        _selectedSlotId = -1;
        Invalidate();
        // The tutorial waits until the account contains the change.
        if (
            !TutorialConfig.IsMetaTutorialFinished
            && _equipButton.Object.Get<TutorialIndicator>() is { IsOn: true }
        )
            Send(() => { });
    }

    public void OnTakeOffItem()
    {
        Report("Remove", _slots[_equippedSlotId]);
        _slots[_equippedSlotId] = default;
        _heroItemsChanged = true;
        Invalidate();
    }

    public void OnSellWarning()
    {
        if (Selected is { } item)
            DialogMessageScreen.ShowOkCancelPrompt(
                "dialog_message_confirmation",
                TextsManager.GetTextFormat(
                    "equipment_sell",
                    TextsManager.GetText(item.name),
                    item.softSellPrice
                ),
                () => OnSellItem(item)
            );
    }

    public void OnSellItem(EquipItemData item) =>
        Send(() =>
        {
            DialogMessageScreen.ShowPerformingOperationMessage();
            Account.Instance.SellEquipItems(
                item.id,
                item.softSellPrice,
                () =>
                {
                    DialogMessageScreen.HideDialogMessage();
                    _selectedSlotId = -1;
                    Report("Sell", item.id);
                },
                result =>
                {
                    UpdateScreenData();
                    Logger.LogError($"[EquipmentScreen] Cannot sell item {item.id.value}: {result}");
                    DialogMessageScreen.ShowErrorDuringPerformOperationMessage();
                }
            );
        });

    private void Report(string action, EquipItemId item) =>
        DevToDevManager.Instance.AddEquipMetric(action, item.GetName() ?? "", _heroData?.id.GetName() ?? "");

    /// <summary>Sends the slots to the server before another request.</summary>
    private void Send(Action next, Action? failed = null)
    {
        if (!_heroItemsChanged)
        {
            next();
            return;
        }
        DialogMessageScreen.ShowPerformingOperationMessage();
        AskToEquip(
            () =>
            {
                _heroItemsChanged = false;
                DialogMessageScreen.HideDialogMessage();
                next();
            },
            () =>
            {
                failed?.Invoke();
                DialogMessageScreen.ShowErrorDuringPerformOperationMessage();
            }
        );
    }

    private void AskToEquip(Action? success, Action? failure) =>
        Account.Instance.ChangeHeroEquipItems(
            _heroData!.id,
            _slots[0],
            _slots[1],
            _slots[2],
            _slots[3],
            success,
            error =>
            {
                Logger.LogError($"[EquipmentScreen] Cannot equip items: {error}");
                failure?.Invoke();
            }
        );

    /// <summary>Sends what is left when a match begins or the game quits, and doesn't wait for the response.</summary>
    private void SendRest()
    {
        if (!_heroItemsChanged)
            return;
        _heroItemsChanged = false;
        AskToEquip(null, null);
    }

    public override void Disable()
    {
        base.Disable();
        SendRest();
    }

    protected override void OnQuit() => SendRest();

    [CalledByContent]
    public void OpenShop(EShopCategory category) => Send(() => ShopScreenMainTab.OpenAndShow(category));

    public void BackButtonClicked()
    {
        Send(Leave, Leave);

        void Leave()
        {
            // If the server has refused the changes, they aren't sent again.
            _heroItemsChanged = false;
            CharacterCustomizationScreenNew.Open(_heroData);
        }
    }

    public override void OnBackButtonClicked() => BackButtonClicked();
}
