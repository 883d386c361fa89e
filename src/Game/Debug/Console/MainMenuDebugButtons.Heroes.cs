/*
 * Draws debug pages for hero upgrades, hero skins, weapon skins and weapon upgrade points. The two
 * skin pages work in two steps: a row of heroes sets a remembered hero id, and the skins for that
 * hero are drawn below it in the same pass. A locked skin's button gives the skin as an item, and
 * an unlocked one's button sends a request to wear it. The remembered ids are kept between draws,
 * while the chosen hero is looked up again in each draw.
 */
using MetaDebug;
using Item = Game.KitItemsListData.Item;

namespace Game.UI2;

// Hero levels, and skins of heroes and weapons.
public sealed partial class MainMenuDebugButtons
{
    private readonly ActionButtonsContext heroesUpgradeContext = new();
    private readonly ActionButtonsContext heroSkinsButtons = new();
    private readonly ActionButtonsContext heroSkinsButtons2 = new();
    private readonly ActionButtonsContext weaponSkinsButtons = new();
    private readonly ActionButtonsContext weaponSkinsButtons2 = new();
    /// <summary>
    /// Stays set between draws; the skin list is drawn only if a hero with this id passes the
    /// filters of the current draw.
    /// </summary>
    private HeroId heroToShowSkinsFor;
    private HeroId heroToShowWeaponSkinsFor;

    private void MetaDebugCharacters(LinePrinter printer)
    {
        Account account = Account.Instance;
        printer.Print("Click hero name to upgrade it; click shards to add 100 shards");
        printer.StartToggleButtons(heroesUpgradeContext, 8);
        foreach (HeroData hero in GameDataConfig.Instance.heroes)
        {
            // Keeps new characters whose first upgrade costs shards; an empty upgrade list or a
            // first cost of 0 fails the pattern and the hero is left out.
            if (!hero.isNewCharacter || hero.upgrades is not [{ requiredShards: > 0 }, ..])
                continue;
            // Level 0 means locked, so entry 0 is the price of unlocking. With 3 upgrades, level 2
            // reads the last entry, and level 3 is out of range, gives null and is shown as "max".
            int level = account.GetHeroLevel(hero.id);
            // Entry n is the upgrade from level n to n + 1.
            HeroData.UpgradeData? next = hero.upgrades.ElementAtOrDefault(level);
            string name = $"{hero.id.GetName()}, {(level > 0 ? $"lvl {level}" : "(locked)")}";
            // The button is tested first so that it is drawn at the top level too, where a click
            // does nothing. The same call is used for unlocking and for later levels, with the
            // price taken from the config entry.
            if (printer.ToggleActionButton(name) && next != null)
                account.UnlockHero(hero.id, next.requiredShards, next.requiredSoftCurrency, null, null);
            string required = next == null ? "max" : next.requiredShards.ToString();
            Command(
                printer,
                $"shards: {account.GetHeroShards(hero.id)}/{required}",
                $"add_char_shards_{hero.id.value}"
            );
        }
        printer.FinishToggleButtons(false);
    }

    private void MetaDebugHeroSkins(LinePrinter printer)
    {
        Account account = Account.Instance;
        GameConfig.Hero? chosen = null;
        printer.StartToggleButtons(heroSkinsButtons, 5);
        foreach (GameConfig.Hero hero in GameConfig.Instance.heroes)
        {
            if (
                !account.IsHeroUnlocked(hero.id)
                || GameDataConfig.Instance.GetHero(hero.id) is not { isNewCharacter: true }
            )
                continue;
            int count = hero.skins.Count(account.IsHeroSkinUnlocked);
            // Counts unlocked skins, not existing ones: a hero with 5 skins and 1 unlocked gets no
            // button, and its locked skins can't be reached from this page.
            if (count < 2)
                continue;
            if (printer.ToggleActionButton($"{hero.id.GetName()} ({count})"))
            {
                heroToShowSkinsFor = hero.id;
                // The newly picked hero may have a different number of skins, so the second row's
                // context is told that its button count changed.
                heroSkinsButtons2.ButtonCountChanged();
            }
            // Comes after the click test so that a click shows the new hero's skins in this same
            // pass.
            if (hero.id == heroToShowSkinsFor)
                chosen = hero;
        }
        printer.FinishToggleButtons(false);
        if (chosen == null)
            return;
        printer.Print("");
        printer.Print($"Select skin for {chosen.id.GetName()}:");
        printer.StartToggleButtons(heroSkinsButtons2, 3);
        HeroSkinId worn = account.GetSelectedHeroSkin(chosen.id);
        foreach (HeroSkinId skin in chosen.skins)
        {
            string? name = skin.GetName();
            if (!account.IsHeroSkinUnlocked(skin))
            {
                if (printer.ToggleActionButton($"{name} [locked]"))
                    GiveCustomItems([MakeItem(skin)], false);
            }
            else if (skin == worn)
                printer.ToggleActionButton($"{name} [active]");
            else if (printer.ToggleActionButton($"set {name}"))
            {
                ShowDebugProcessing("Setting skin...");
                account.ChangeHeroSkin(
                    skin,
                    chosen.id,
                    () => CloseDebugProcessing("DONE!"),
                    () => CloseDebugProcessingWithError("Failed ...")
                );
            }
        }
        printer.FinishToggleButtons(false);
    }

    /// <summary>
    /// Sets the reward type together with its id field so that the two agree; the overload below
    /// does the same for weapon skins.
    /// </summary>
    private static Item MakeItem(HeroSkinId skin)
    {
        Item item = MakeItem(KitRewardType.HeroSkin);
        item.heroSkinId = skin;
        return item;
    }

    private static Item MakeItem(WeaponSkinId skin)
    {
        Item item = MakeItem(KitRewardType.WeaponSkin);
        item.weaponSkinId = skin;
        return item;
    }

    private void MetaDebugWeaponSkins(LinePrinter printer)
    {
        Account account = Account.Instance;
        (HeroId Hero, WeaponId Weapon)? chosen = null;
        printer.StartToggleButtons(weaponSkinsButtons, 5);
        foreach (Account.Preset preset in account.Presets)
        {
            // Presets whose hero is not in the config are skipped.
            if (GameDataConfig.Instance.GetHero(preset.heroId) is not { } hero)
                continue;
            GameConfig config = GameConfig.Instance;
            // Picks the hero's first weapon if it is a primary one, otherwise the second; a hero
            // with neither gets no button. The weapon depends on the hero, not the preset, so two
            // presets with the same hero lead to the same choice.
            if (
                (config.GetPrimaryWeapon(hero.firstWeapon) ?? config.GetPrimaryWeapon(hero.secondWeapon))
                is not { id: var weapon }
            )
                continue;
            if (printer.ToggleActionButton($"{hero.id.GetName()} {weapon.GetName()}"))
                heroToShowWeaponSkinsFor = hero.id;
            if (hero.id == heroToShowWeaponSkinsFor)
                chosen = (hero.id, weapon);
        }
        printer.FinishToggleButtons(false);
        if (chosen is not { } owner)
            return;
        printer.Print("");
        printer.Print($"Select skin for {owner.Hero.GetName()} weapon:");
        printer.StartToggleButtons(weaponSkinsButtons2, 4);
        WeaponSkinId worn = account.GetWeaponSkin(owner.Weapon);
        // Taking a skin off is the same request as wearing one, with the default id as the skin.
        if (printer.ToggleActionButton("set NO SKIN"))
            Wear(default, "Dropping weapon skin...");
        // Goes through the weapon skins of the whole config, with no filter by the chosen weapon.
        foreach (WeaponSkinId skin in GameConfig.Instance.weaponSkins)
        {
            string name = skin.GetName() ?? "";
            if (!account.IsWeaponSkinUnlocked(skin))
            {
                if (printer.ToggleActionButton($"{name} [locked]"))
                    GiveCustomItems([MakeItem(skin)], false);
            }
            else if (skin == worn)
                printer.ToggleActionButton($"[{name}]");
            else if (printer.ToggleActionButton(name))
                Wear(skin, "Setting weapon skin...");
        }
        printer.FinishToggleButtons(false);

        // Uses the weapon of the hero chosen in this draw. The main screen's characters are
        // refreshed after success, and the refresh is skipped if that screen is not found.
        void Wear(WeaponSkinId skin, string text)
        {
            ShowDebugProcessing(text);
            account.ChangeWeaponSkin(
                owner.Weapon,
                skin,
                () =>
                {
                    CloseDebugProcessing("DONE!");
                    GameUI.GetScreenByType<MainScreen>()?.UpdateCharacterSkins();
                },
                () => CloseDebugProcessingWithError("Failed ...")
            );
        }
    }

    /// <summary>
    /// The amounts are part of the command names, so a new amount needs a command of its own, not
    /// just another label.
    /// </summary>
    private void MetaDebugWeaponBlueprints(LinePrinter printer)
    {
        printer.Print($"Num weapon upgrade points: {Account.Instance.WeaponUpgradePoints}");
        if (printer.Button("+1000 pts"))
            ExecDebugCmd("add_weapon_shards_1000");
        if (printer.Button("+5000 pts"))
            ExecDebugCmd("add_weapon_shards_5000");
        if (printer.Button("+100 shards to all heroes"))
            ExecDebugCmd("add_shards_to_all_heroes");
    }
}
