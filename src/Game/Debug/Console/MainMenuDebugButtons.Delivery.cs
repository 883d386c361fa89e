/*
 * Lets the user fill a basket with rewards from several tabs and submits it as a whole.
 * MetaDebugDelivery draws the tabs, which set DeliveryModeSelected, and then the page of that
 * mode. The pages build items on a click and store them through Pick in deliveryItems. DrawBasket
 * shows that list, and Deliver passes its items to GiveCustomItems and removes them in the
 * callback. The basket and the filters are fields, so they survive a change of tab.
 */
using MetaDebug;
using Item = Game.KitItemsListData.Item;

namespace Game.UI2;

// Collects rewards that are then granted in one request.
public sealed partial class MainMenuDebugButtons
{
    /// <summary>
    /// Order and Quit are not rewards. They are members because the tab row selects them in the
    /// same way as a page.
    /// </summary>
    private enum DeliveryMode
    {
        Heroes,
        HeroUpgrades,
        Weapons,
        EquipItems,
        Premium,
        SoftCurrency,
        HardCurrency,
        Order,
        Quit,
        HeroSkins,
        WeaponSkins,
        Avatars,
        Flags,
        VanityItems,
        EmojiItems,
    }

    private const int BasketRowsShown = 8;

    private readonly ActionButtonsContext deliveryMenu = new();
    private readonly ActionButtonsContext deliveryHeroUpgrades = new();
    private readonly ActionButtonsContext deliveryHeroSkins = new();
    private readonly ActionButtonsContext deliveryAvatars = new();
    private readonly ActionButtonsContext deliveryFlags = new();
    private readonly ActionButtonsContext deliveryVanities = new();
    private readonly ActionButtonsContext deliveryEmoji = new();
    private readonly ActionButtonsContext equipItemSearchResults = new();
    /// <summary>
    /// The label is stored with the item, because the basket shows it and lets the user remove a
    /// single entry by it. The same reward may occur more than once, as every click adds an entry.
    /// </summary>
    private readonly List<(Item Item, string Label)> deliveryItems = [];
    private DeliveryMode DeliveryModeSelected = DeliveryMode.Heroes;
    private string equipItemIdSearch = "";
    /// <summary>
    /// This filter and those below switch between two lists and don't add one to the other: on
    /// shows one state only, off the opposite one.
    /// </summary>
    private bool skinShowLockedHeroes;
    private bool skinShowUnLockedSkins;
    private bool showUnlockedAvatars;
    private bool showUnlockedFlags;
    private bool showUnlockedVanity;
    private bool showUnlockedEmoji;

    private void Pick(Item item, string label) => deliveryItems.Add((item, label));

    private void MetaDebugDelivery(LinePrinter printer)
    {
        // Comes first, because a click changes DeliveryModeSelected and the rest of the method
        // then draws the new page in the same pass.
        DrawDeliveryTabs(printer);
        printer.Print($"You have {deliveryItems.Count} items picked. Click QUIT to 'buy' or X to quit");
        printer.Print("");
        // Leaves without ordering anything. The basket isn't cleared, so the items are still there
        // when the page is opened again.
        if (DeliveryModeSelected == DeliveryMode.Quit)
        {
            // Start with the selection the next time the page is opened.
            DeliveryModeSelected = DeliveryMode.Heroes;
            metaDebugMode = EMetaDebugMode.Main;
            return;
        }
        // With an empty basket, Order goes on to the default case below, which has no list for it,
        // so only the heading appears.
        if (DeliveryModeSelected == DeliveryMode.Order && deliveryItems.Count > 0)
        {
            DrawBasket(printer);
            return;
        }
        printer.Print($"{DeliveryModeSelected}:");
        switch (DeliveryModeSelected)
        {
            case DeliveryMode.Premium:
                printer.StartToggleButtons(4);
                // The amounts are minutes: 1440 is 24 × 60, one day, and 7200 is five days.
                Premium("+ 1m premium", 1);
                Premium("+ 10m premium", 10);
                Premium("+ 1d premium", 1440);
                Premium("+ 5d premium", 7200);
                break;
            // One method serves both tabs. The flag selects the heroes the account already has,
            // for shards, or those it still lacks.
            case DeliveryMode.Heroes or DeliveryMode.HeroUpgrades:
                DrawHeroShards(printer, DeliveryModeSelected == DeliveryMode.HeroUpgrades);
                break;
            case DeliveryMode.WeaponSkins:
                // Offers no single skins. The test looks at the account and not at the basket, so
                // skins that are only picked still count as missing.
                if (printer.Button("ADD ALL"))
                    foreach (WeaponSkinId skin in GameConfig.Instance.weaponSkins)
                        if (!Account.Instance.IsWeaponSkinUnlocked(skin))
                            Pick(MakeItem(skin), $"+ {skin.GetName()}");
                break;
            case DeliveryMode.HeroSkins:
                DrawHeroSkins(printer);
                break;
            case DeliveryMode.EquipItems:
                DrawEquipItems(printer);
                break;
            default:
                DrawCollection(printer);
                break;
        }

        void Premium(string label, int minutes)
        {
            if (printer.ToggleActionButton(label))
                Pick(new() { type = KitRewardType.PremiumPass, premiumPassMinutes = minutes }, label);
        }
    }

    private void DrawDeliveryTabs(LinePrinter printer)
    {
        // The first number equals the number of tabs below; change both together.
        printer.StartToggleButtons(15, 6);
        Tab("Heroes", DeliveryMode.Heroes);
        Tab("Hero Upgrades", DeliveryMode.HeroUpgrades);
        Tab("Hero Skins", DeliveryMode.HeroSkins);
        Tab("Weap Skins", DeliveryMode.WeaponSkins);
        Tab("Weapons", DeliveryMode.Weapons);
        Tab("EquipItems", DeliveryMode.EquipItems);
        Tab("Premium", DeliveryMode.Premium);
        Tab("SoftCurrency", DeliveryMode.SoftCurrency);
        Tab("HardCurrency", DeliveryMode.HardCurrency);
        Tab("Avatars", DeliveryMode.Avatars);
        Tab("Flags", DeliveryMode.Flags);
        Tab("Vanity", DeliveryMode.VanityItems);
        Tab("Emoji", DeliveryMode.EmojiItems);
        Tab(">> ORDER", DeliveryMode.Order);
        Tab(">> QUIT", DeliveryMode.Quit);

        // Passes the field by reference, so a click on a tab writes the new mode directly into
        // DeliveryModeSelected.
        void Tab(string label, DeliveryMode mode) =>
            printer.ToggleEnumButton(label, ref DeliveryModeSelected, mode);
    }

    private void DrawBasket(LinePrinter printer)
    {
        // Both buttons submit the whole basket; they differ only in the isBought flag that is
        // handed on to GiveCustomItems.
        if (printer.HalfButton1("ORDER!"))
            Deliver(true);
        if (printer.HalfButton2("Give like usual reward"))
            Deliver(false);
        for (int i = 0; i < deliveryItems.Count; i++)
        {
            // Reached only with more than eight entries: for 11 items, eight rows are drawn and
            // then "... +3 more". With exactly eight the loop ends before this.
            if (i == BasketRowsShown)
            {
                printer.Print($"... +{deliveryItems.Count - i} more");
                break;
            }
            if (!printer.ButtonWithTextAfterIt("X", 32, deliveryItems[i].Label))
                continue;
            // The removal shifts the later indices, so the loop stops here and the remaining rows
            // appear with the next draw.
            deliveryItems.RemoveAt(i);
            break;
        }
    }

    private void Deliver(bool isBought)
    {
        // Copied, so that items selected meanwhile are kept. If the request fails, nothing is removed.
        Item[] items = [.. deliveryItems.Select(entry => entry.Item)];
        // Passes a second copy, so the callback still has its own list of what was sent. Entries
        // are matched by item and not by position, because the basket may have changed while the
        // request was running.
        GiveCustomItems([.. items], isBought, () =>
            deliveryItems.RemoveAll(entry => items.Contains(entry.Item))
        );
    }

    private void DrawHeroShards(LinePrinter printer, bool isOwned)
    {
        printer.StartToggleButtons(deliveryHeroUpgrades, 5);
        foreach (HeroData hero in GameDataConfig.Instance.heroes)
        {
            // Owned heroes are listed whatever their isNewCharacter value is, but a locked hero is
            // offered only if it is set.
            if (Account.Instance.IsHeroUnlocked(hero.id) != isOwned || !isOwned && !hero.isNewCharacter)
                continue;
            string name = hero.id.GetName() ?? "";
            if (!printer.ToggleActionButton(isOwned ? $"+ 1000 sh. for {name}" : name))
                continue;
            // The shard count depends on the tab: 1000 for an owned hero, as its label says, and
            // 100 for a locked one, whose label gives only the name.
            Item item = MakeItem(KitRewardType.HeroShards, isOwned ? 1000 : 100);
            item.heroId = hero.id;
            Pick(item, isOwned ? $"+1000 shards for {name}" : $"+ {name}");
        }
        printer.FinishToggleButtons(false);
    }

    private void DrawHeroSkins(LinePrinter printer)
    {
        Account account = Account.Instance;
        // Keeps heroes whose game data exists and has isNewCharacter set. If GetHero returns null
        // the pattern doesn't match, and the hero is left out here and from ADD ALL.
        GameConfig.Hero[] heroes = Array.FindAll(GameConfig.Instance.heroes, hero =>
            GameDataConfig.Instance.GetHero(hero.id) is { isNewCharacter: true }
        );
        printer.StartToggleButtons(2);
        printer.ToggleBoolButtonOnOff("Show locked heroes", ref skinShowLockedHeroes);
        printer.ToggleBoolButtonOnOff("Show unlocked skins", ref skinShowUnLockedSkins);
        printer.StartToggleButtons(deliveryHeroSkins, 5);
        // Ignores both filters: it goes through the skins of all heroes kept above, locked heroes
        // included, and picks those the account lacks.
        if (printer.ToggleActionButton("ADD ALL"))
            foreach (HeroSkinId skin in heroes.SelectMany(hero => hero.skins))
                if (!account.IsHeroSkinUnlocked(skin))
                    Pick(MakeItem(skin), $"+ {skin.GetName()}");
        foreach (GameConfig.Hero hero in heroes)
        {
            // Skips a hero when both values are equal. With the filter off, false equals "not
            // unlocked", so locked heroes drop out; with it on, unlocked ones do.
            if (account.IsHeroUnlocked(hero.id) == skinShowLockedHeroes)
                continue;
            // For skins equality means show: with the filter off only missing skins get a button,
            // with it on only unlocked ones.
            foreach (HeroSkinId skin in hero.skins)
                if (
                    account.IsHeroSkinUnlocked(skin) == skinShowUnLockedSkins
                    && printer.ToggleActionButton(skin.GetName() ?? "")
                )
                    Pick(MakeItem(skin), $"+ {skin.GetName()}");
        }
        printer.FinishToggleButtons(false);
    }

    private void DrawEquipItems(LinePrinter printer)
    {
        // The two shortcuts pick by exact required level. If this returns 20, they add the items
        // that need level 20 and those that need level 25, but none in between.
        int level = GetMaxHeroLevel();
        if (printer.HalfButton1($"+ Equip Items lvl {level}"))
            PickLevel(level);
        if (printer.HalfButton2($"+ Equip Items lvl {level + 5}"))
            PickLevel(level + 5);
        printer.Print(".. or, select something by ID/type:");
        equipItemIdSearch = printer.TextBox(equipItemIdSearch, 0.5f);
        // Needed because every text contains the empty string: without this return an empty box
        // would list all equipment.
        if (equipItemIdSearch.Length == 0)
            return;
        printer.StartToggleButtons(equipItemSearchResults, 5);
        foreach (EquipItemData item in EquipConfig.Instance.items)
        {
            // Finds the text anywhere in the id or in the name, with case respected: "12" matches
            // the ids 12, 112 and 120. An item without a name can be found only by its id.
            if (
                !item.id.value.ToString().Contains(equipItemIdSearch)
                && item.id.GetName()?.Contains(equipItemIdSearch) != true
            )
                continue;
            if (
                printer.ToggleActionButton(
                    $"{item.id.value} ({item.type.GetName()}, lvl {item.minHeroLevel})"
                )
            )
                PickItem(item);
        }
        printer.FinishToggleButtons(false);

        void PickLevel(int wanted)
        {
            foreach (EquipItemData item in EquipConfig.Instance.items)
                if (item.minHeroLevel == wanted)
                    PickItem(item);
        }

        // Shared by the level shortcuts and the search results, so both give the same basket
        // label.
        void PickItem(EquipItemData item) =>
            Pick(MakeItem(item), $"+ Equip item: {item.type.GetName()}, lvl {item.minHeroLevel}");
    }

    /// <summary>Lists owned and missing items of one type.</summary>
    private void DrawCollection(LinePrinter printer)
    {
        Account account = Account.Instance;
        // Each case supplies what differs between the types: the ids, the filter field, the test
        // for ownership and the field that takes the id. Draw does the rest. A mode without a case
        // draws nothing here.
        switch (DeliveryModeSelected)
        {
            case DeliveryMode.Avatars:
                Draw(
                    AvatarConfig.Instance.avatars.Select(row => row.id),
                    ref showUnlockedAvatars,
                    deliveryAvatars,
                    KitRewardType.Avatar,
                    account.IsAvatarUnlocked,
                    static id => id.GetName(),
                    static (item, id) => item.avatarId = id
                );
                break;
            case DeliveryMode.Flags:
                Draw(
                    CountryCodes.Instance.data.Select(row => row.id),
                    ref showUnlockedFlags,
                    deliveryFlags,
                    KitRewardType.Flag,
                    account.IsFlagUnlocked,
                    static id => id.GetName(),
                    static (item, id) => item.flagId = id
                );
                break;
            case DeliveryMode.VanityItems:
                // Fetched once per draw and searched for each id below. A hat that isn't in this
                // list counts as locked, just like one with isUnlocked false.
                List<Account.VanityItem> hats = account.GetVanityItems();
                Draw(
                    VanityItemsConfig.Instance.items.Select(row => row.id),
                    ref showUnlockedVanity,
                    deliveryVanities,
                    KitRewardType.VanityItem,
                    id => hats.Exists(hat => hat.id == id && hat.isUnlocked),
                    static id => id.GetName(),
                    static (item, id) => item.vanityId = id
                );
                break;
            case DeliveryMode.EmojiItems:
                // An emoji missing from AvailableEmoji counts as locked, so it is listed while the
                // filter is off.
                Draw(
                    AllEmoji.Select(row => row.id),
                    ref showUnlockedEmoji,
                    deliveryEmoji,
                    KitRewardType.Emoji,
                    id => account.AvailableEmoji.Exists(emoji => emoji.id == id && emoji.isUnlocked),
                    static id => id.GetName(),
                    static (item, id) => item.emojiId = id
                );
                break;
        }

        // Generic, because each collection has its own id type. The filter is passed by reference,
        // so that the toggle changes the field of the calling case.
        void Draw<T>(
            IEnumerable<T> ids,
            ref bool showsOwned,
            ActionButtonsContext row,
            KitRewardType type,
            Func<T, bool> isOwned,
            Func<T, string?> getName,
            Action<Item, T> write
        )
        {
            printer.StartToggleButtons(1);
            // Drawn ahead of the list, so a changed filter already applies to the buttons below in
            // this pass.
            printer.ToggleBoolButtonOnOff("Show Unlocked", ref showsOwned);
            printer.StartToggleButtons(row, type == KitRewardType.Emoji ? 6 : 5);
            foreach (T id in ids)
            {
                // Ownership is tested first, and the button is drawn only if that test passes.
                // With the filter off, an id the account owns is skipped without a button.
                if (isOwned(id) != showsOwned || !printer.ToggleActionButton(getName(id) ?? ""))
                    continue;
                Item item = MakeItem(type);
                // The callback must fill the field that belongs to the type: for a Flag,
                // ExportKitItemToJson reads flagId and no other id.
                write(item, id);
                Pick(item, $"+ {getName(id)}");
            }
            printer.FinishToggleButtons(false);
        }
    }
}
