namespace Game.UI2;

// Adding a hero to the team: the player selects a hero, then a slot.
public sealed partial class CollectionScreen
{
    private void ResetSelection()
    {
        UiElements.Show(_contextInCommand, false);
        _contextMenu.Object.IsActive = false;
        foreach (SceneObject hint in _chooseASlot)
            hint.IsActive = false;
        foreach (HeroCard card in _poolList)
            card.SetSelectors(false);
        foreach (HeroCardMini preset in _presets)
            preset.SetCallback(card => OpenInfo(card.HeroData));
        UiElements.Show(_header, true);
    }

    private void OnHeroClick(HeroCard card)
    {
        ResetSelection();
        HeroData hero = card.HeroData!;
        card.SetSelectors(true);
        _contextMenu.Object.IsActive = true;
        _contextMenu.Object.Position = (card.ContextRoot ?? card.Object).Position;
        _player2.OrNull()?.Play();
        _currentHeroData = hero;
        _contextLevelup.IsActive = card.UpgradeAvailable;
        _contextInfo.IsActive = !card.UpgradeAvailable;
        bool isUnlocked = hero.accountData!.isUnlocked;
        if (_contextBorder.Exists())
            _contextBorder.Color = isUnlocked
                ? UIConfig.Instance.GetRarityColorSet(hero.rarity).color
                : card.DefaultFrameColor;
        if (isUnlocked)
            OnUseHeroClick(hero);
    }

    private void OnUseHeroClick(HeroData hero)
    {
        for (int i = 0; i < _presets.Length; i++)
        {
            int slot = i;
            if (i < _slots.Length)
            {
                _slots[i].Clicked.Clear();
                _slots[i]
                    .Clicked.Add(() =>
                    {
                        _player.OrNull()?.Play();
                        Take(slot);
                    });
            }
            _presets[i].SetCallback(_ => Take(slot));
            if (i < _chooseASlot.Length)
                _chooseASlot[i].IsActive = Account.Instance.GetPresetHero(i) != hero.id;
        }
        UiElements.Show(_contextInCommand, Account.Instance.IsHeroUsedInPresets(hero.id));
        UiElements.Show(_header, false);

        void Take(int slot)
        {
            SetPreset(slot, hero);
            UpdateScreenData();
            AnalyticsManager.AnyHeroSwapInTeam();
        }
    }

    private void SetPresetVisual(int slot, HeroData? hero)
    {
        if (hero != null)
            _presets[slot].SetHeroData(hero, null, true);
    }

    /// <summary>Puts the hero into the slot. If it was in another slot, the replaced hero moves there.</summary>
    private void SetPreset(int slot, HeroData hero)
    {
        Account account = Account.Instance;
        List<Account.Preset> before = [.. account.Presets];
        int old = account.GetPresetIndexByHeroId(hero.id),
            last = slot;
        if (old == slot || slot >= before.Count)
            return;
        HeroData? replaced = GameDataConfig.Instance.GetHero(account.GetPresetHero(slot));
        UpdatePresets(slot, hero);
        if (old >= 0 && replaced != null)
            UpdatePresets(last = old, replaced);
        DialogMessageScreen.ShowPerformingOperationMessage();
        account.UpdatePresets(
            last,
            account.Presets,
            () =>
            {
                ScreenReports.HeroesChanged(before, slot, hero.id);
                DialogMessageScreen.HideDialogMessage();
            },
            result =>
            {
                Logger.LogError(
                    result == null ? "Failed to change presets (disconnect)" : "Failed to change presets"
                );
                // Without a response from the server, the account isn't reset elsewhere.
                if (result == null)
                    for (int i = 0; i < before.Count; i++)
                        account.Presets[i] = before[i];
                UpdateScreenData();
                InitPresets();
                DialogMessageScreen.ShowErrorDuringPerformOperationMessage();
            }
        );
        InitPresets();
    }

    private void UpdatePresets(int slot, HeroData hero)
    {
        SetPresetVisual(slot, hero);
        Account.Instance.Presets[slot] = new()
        {
            heroId = hero.id,
            primaryWeaponId = hero.firstWeapon,
            secondaryWeaponId = hero.secondWeapon,
            firstAbilityId = hero.firstAbility,
            secondAbilityId = hero.secondAbility,
        };
    }
}
