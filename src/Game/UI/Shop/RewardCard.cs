/*
 * Fills one card with one reward: picture, name, colour and, for a hero, class, respawn time and
 * shard progress. SetData takes a possible kit entry and SetReward a received one. Both run Clear,
 * then Fill normally picks the setter for the type, and the setters go through Show, which writes
 * the parts common to the types. A setter that needs another colour or info text must write it
 * after Show, which overwrites both. SetHero stores the hero and the shard gain, from which
 * RewindProgressBar and AnimateProgressBar later work out the bar.
 */
namespace Game.UI2;

/// <summary>Shows a reward of any type, either received or possible.</summary>
public sealed partial class RewardCard : Component
{
    private const string QuantityFormat = "x{0}";

    [Authored]
    private Image _cardContent = null!;

    /// <summary>The type of the reward.</summary>
    [Authored]
    private Text? _cardName;

    /// <summary>
    /// Written without an Exists check, so the prefab must assign it, as it must _cardContent.
    /// </summary>
    [Authored]
    private Text _itemName = null!;

    /// <summary>Images in the colour of the rarity.</summary>
    [Authored]
    private Image[] _itemRarity = [];

    [Authored]
    private Text? _itemAmount;

    [Authored]
    private Text? _itemChanceUI;

    [Authored]
    private SceneObject? _archetypeRoot;

    [Authored]
    private Image? _archetypeIcon;

    /// <summary>The hero's respawn time.</summary>
    [Authored]
    private SceneObject? _cooldownRoot;

    [Authored]
    private Text? _cooldownText;

    /// <summary>Replaces the progress bar if there are no shards yet, or if the item is new.</summary>
    [Authored]
    private Text? _progressBarInfo;

    /// <summary>Shards needed for the next level.</summary>
    [Authored]
    private SceneObject? _progressBar;

    /// <summary>
    /// Optional: ShowShards still writes the numbers without it, but skips the fill and the colour.
    /// </summary>
    [Authored]
    private Image? _sliderImage;

    [Authored]
    private Text? _valueText;

    /// <summary>Rolls to the hero's level if there are enough shards for the next one.</summary>
    [Authored]
    private ScrollCounter? _scrollCounter;

    /// <summary>Prevents the card from showing or hiding the counter.</summary>
    [Authored]
    public bool LockScrollCounter;

    /// <summary>
    /// Used while the hero has fewer shards than required; from exactly the required number on,
    /// _readyColor takes over.
    /// </summary>
    [Authored]
    private Color _progressColor = Color.White;

    [Authored]
    private Color _readyColor = Color.White;

    // Icons for rewards without their own.
    [Authored]
    private Sprite? _goldPicture;

    [Authored]
    private Sprite? _gemsPicture;

    /// <summary>
    /// For HeroRarityShards, which name a rarity but no particular hero.
    /// </summary>
    [Authored]
    private Sprite? _anyHeroPicture;

    [Authored]
    private Sprite? _premiumPicture;

    /// <summary>
    /// Null unless the card shows a hero. The animations check it and recompute their numbers from
    /// the account: with 50 shards owned, 10 of them for later cards and a gain of 15, the bar
    /// counts from 25 to 40.
    /// </summary>
    private HeroData? _heroData;

    /// <summary>Shards that the hero received with this reward.</summary>
    private int _gain;

    /// <summary>Shards that the hero received with rewards whose cards are still to come.</summary>
    private int _later;

    public SceneObject? ProgressBar => _progressBar;

    /// <summary>Shows an entry of a kit, with its probability.</summary>
    public void SetData(KitItemsListData.Item? item)
    {
        // A card can be filled again, so hero parts, amount and chance of the previous reward have
        // to go first, even if the new item is null.
        Clear();
        if (item == null)
            return;
        // A nested list is shown by its first item.
        if (
            item.type == KitRewardType.ItemsList
            && KitsConfig.Instance.GetKitItemsListData(item.itemsList)?.items
                is [{ type: not KitRewardType.ItemsList } first, ..] all
        )
        {
            // The pattern rejects an empty list and a list that starts with another list, so this
            // recursion goes only one level deep.
            SetData(first);
            // A list of three is titled as one of 3, while a list with a single item keeps that
            // item's name.
            if (all.Length > 1)
                _itemName.Value = TextsManager.GetTextFormat("shop_one_of", all.Length);
            // The inner call wrote the chance of the first item; the entry that counts here is the
            // outer one.
            ShowChance(item);
            return;
        }
        // A minValue of 0 means that the entry gives its amount in count.
        int amount = item.minValue != 0 ? item.minValue : item.count;
        if (item.type == KitRewardType.HeroRarityShards)
            Show(
                "lootbox_reward_cards",
                LocalizedEnumsConfig.Instance.GetLocalizedItemRarity(item.rarity),
                item.rarity,
                _anyHeroPicture,
                ""
            );
        else
            Fill(item.ToReward(amount));
        // Has to follow Show and Fill, which set the picture of the type; the entry's own image
        // then replaces it.
        if (
            item.uiRewardImage != default
            && ShopUiConfig.Instance.GetRewardSprite(item.uiRewardImage) is { } image
        )
            _cardContent.Sprite = image;
        // Replaces the quantity that a setter may have written. An amount of 10 with a maxValue of
        // 20 gives "10-20", an amount of 5 without a higher maxValue gives "x5", and a single
        // piece gets no number.
        UiElements.Write(
            _itemAmount,
            item.maxValue > amount ? $"{amount}-{item.maxValue}"
                : amount > 1 ? Quantity(amount)
                : ""
        );
        ShowChance(item);
    }

    private void ShowChance(KitItemsListData.Item item) =>
        UiElements.Write(
            _itemChanceUI,
            item.chanceUI > 0 ? TextsManager.GetTextFormat("shop_chance", item.chanceUI) : ""
        );

    /// <summary>Shows a received reward.</summary>
    /// <returns>False if this type of reward can't be shown.</returns>
    public bool SetReward(in KitItemsListData.Reward reward)
    {
        // If Fill then returns false, the card has been cleared but has received no new name or
        // picture.
        Clear();
        return Fill(reward);
    }

    /// <summary>
    /// Resets what only some rewards use. Name and picture are left alone because Show writes them
    /// for each reward.
    /// </summary>
    private void Clear()
    {
        // Stops RewindProgressBar and AnimateProgressBar from touching the bar for a reward that
        // isn't a hero. The gain and later counts can stay, as they are read only together with a
        // hero.
        _heroData = null;
        // Has no effect while LockScrollCounter is set.
        ActivateScrollCounter(false);
        UiElements.Show(_progressBarInfo, false);
        UiElements.Show(_progressBar, false);
        UiElements.Show(_archetypeRoot, false);
        UiElements.Show(_cooldownRoot, false);
        UiElements.Write(_itemAmount, "");
        UiElements.Write(_itemChanceUI, "");
        Tint(UIConfig.Instance.GetRarityColorSet(ItemRarity.Common).color);
    }

    /// <summary>
    /// Each guarded case looks up its data and matches only if that exists. A HeroSkin with an
    /// unknown id, for example, skips its first case and reaches the group near the end that logs
    /// the type and returns false. A new type with data therefore needs both a guarded case and an
    /// entry in that group, or a failed lookup is reported as not implemented.
    /// </summary>
    private bool Fill(in KitItemsListData.Reward reward)
    {
        GameDataConfig data = GameDataConfig.Instance;
        switch (reward.type)
        {
            case KitRewardType.SoftCurrency or KitRewardType.HardCurrency:
                SetCurrency(reward.type, reward.value);
                break;
            case KitRewardType.HeroShards when data.GetHero(reward.heroId) is { } hero:
                SetHero(hero, reward.value);
                break;
            case KitRewardType.HeroSkin when data.GetHeroSkin(reward.heroSkinId) is { } skin:
                SetHeroSkin(skin);
                break;
            case KitRewardType.WeaponSkin when data.GetWeaponSkin(reward.skinId) is { } skin:
                SetWeaponSkin(skin);
                break;
            case KitRewardType.Avatar when AvatarConfig.Instance.GetAvatar(reward.avatarId) is { } avatar:
                SetAvatar(avatar);
                break;
            case KitRewardType.VanityItem
                when VanityItemsConfig.Instance.GetItem(reward.vanityItemId) is { } hat:
                SetVanity(hat);
                break;
            case KitRewardType.Emoji when EmojiConfig.Instance.GetItem(reward.emojiItemId) is { } emoji:
                SetEmoji(emoji);
                break;
            case KitRewardType.Flag when FindFlag(reward.flagId) is { } flag:
                SetFlag(flag);
                break;
            case KitRewardType.EquipItem when EquipConfig.Instance.GetItem(reward.equipItemId) is { } item:
                SetEquipItem(item);
                break;
            // Blueprints take their quantity from count, whereas currencies and hero shards take
            // it from value.
            case KitRewardType.WeaponBlueprint
                when WeaponBlueprintConfig.Instance.GetItem(reward.weaponBlueprintId.value) is { } plan:
                SetBluePrint(plan, reward.count);
                break;
            // Needs no lookup, hence no guard. The duration is shown in hours: 1440 minutes become
            // 24.
            case KitRewardType.PremiumPass:
                Show(
                    "kit_premium",
                    TextsManager.GetTextFormat("kit_premium_hours", reward.premiumPassMinutes / 60),
                    reward.premiumPassRarity,
                    _premiumPicture,
                    ""
                );
                break;
            // Reached only if the lookup above found nothing.
            case KitRewardType.WeaponBlueprint:
                Logger.LogWarning("weaponBlueprintData is NULL!");
                return false;
            case KitRewardType.HeroShards
            or KitRewardType.HeroSkin
            or KitRewardType.WeaponSkin
            or KitRewardType.Avatar
            or KitRewardType.VanityItem
            or KitRewardType.Emoji
            or KitRewardType.Flag
            or KitRewardType.EquipItem:
                Logger.LogError($"The {reward.type} of a reward was not found");
                return false;
            default:
                Logger.LogError($"Reward Card type {reward.type} is not implemented");
                return false;
        }
        return true;
    }

    public void SetHeroSkin(HeroSkinData skin) =>
        Show("lootbox_card_characterskin", Text(skin.name), skin.rarity, skin.sprite, "newcharacterskin");

    public void SetWeaponSkin(WeaponSkinData skin) =>
        Show("lootbox_card_weaponskin", Text(skin.name), skin.rarity, skin.Sprite, "newweaponskin");

    /// <summary>
    /// The name comes from the id and is shown as it is, not used as a text key as for skins.
    /// </summary>
    public void SetAvatar(AvatarData avatar) =>
        Show(
            "lootbox_card_avatar",
            avatar.id.GetName() ?? "",
            avatar.rarity,
            avatar.Icon,
            "lootbox_newavatar"
        );

    public void SetVanity(VanityItemData hat) =>
        Show("lootbox_card_hat", Text(hat.name), hat.rarity, hat.sprite, "lootbox_newhat");

    public void SetEmoji(EmojiItemData emoji) =>
        Show("lootbox_card_emoji", Text(emoji.name), emoji.rarity, emoji.icon, "lootbox_newemoji");

    /// <summary>
    /// The name is the flag's text in the current language, in capitals.
    /// </summary>
    public void SetFlag(CountryCodes.LocalizationData flag) =>
        Show(
            "lootbox_card_flag",
            (TextsManager.GetText(flag, TextsManager.CurrentLanguage) ?? "").ToUpperInvariant(),
            flag.rarity,
            flag.flagSprite,
            "lootbox_newflag"
        );

    public void SetEquipItem(EquipItemData item)
    {
        // The rarity passed here only fills the parameter: equipment has a colour set of its own,
        // applied by the next call.
        Show("equipment_item", Text(item.name), default, item.IconBig, "");
        Tint(UIConfig.Instance.GetEquipmentRarityColor(item.rarity));
        // Must come after Show, which hides the info when it gets no news. A minHeroLevel of 0 is
        // shown as level 1.
        UiElements.Write(
            _progressBarInfo,
            TextsManager.GetTextFormat("hero_level", Math.Max(item.minHeroLevel, 1))
        );
        UiElements.Show(_progressBarInfo, true);
    }

    public void SetBluePrint(WeaponBlueprintData plan, int count)
    {
        Show("weapon_blueprint", Text(plan.name), plan.rarity, plan.icon, "");
        UiElements.Write(_itemAmount, Quantity(count));
    }

    private static CountryCodes.LocalizationData? FindFlag(CountryCodeId id) =>
        Array.Find(CountryCodes.Instance.data, country => country.id == id);

    public void SetCurrency(KitRewardType type, int amount)
    {
        // Any type other than SoftCurrency is treated as gems, in picture and colour.
        bool isGold = type == KitRewardType.SoftCurrency;
        // The text key is built from the enum member, such as "Shop_SoftCurrency", so renaming the
        // member changes the key.
        Show(
            "lootbox_reward_currency",
            Text("Shop_" + type),
            ItemRarity.Common,
            isGold ? _goldPicture : _gemsPicture,
            ""
        );
        // Replaces the common rarity colour that Show has just applied.
        Tint(isGold ? UiKit.Coin : UiKit.Gem);
        UiElements.Write(_itemAmount, Quantity(amount));
    }

    /// <summary>
    /// Shows the account's current total. The animations assume that this total already contains
    /// the count, and subtract it to find the starting point.
    /// </summary>
    public void SetHero(HeroData hero, int count)
    {
        (_heroData, _gain, _later) = (hero, count, 0);
        Account account = Account.Instance;
        int owned = account.GetHeroShards(hero.id),
            level = account.GetHeroLevel(hero.id),
            required = RequiredShards(hero);
        // Without shards the info text is shown and the bar stays hidden; from one shard on it is
        // the reverse. The picture is that of the default skin, or the portrait if that skin has
        // none.
        Show(
            "lootbox_reward_cards",
            Text(hero.name),
            hero.rarity,
            GameDataConfig.Instance.GetHeroSkin(hero.GetDefaultHeroSkin())?.sprite ?? hero.portrait,
            owned < 1 ? "hero_no_shards" : ""
        );
        UiElements.Write(_itemAmount, Quantity(count));
        UiElements.Show(_archetypeRoot, true);
        if (_archetypeIcon.Exists())
            _archetypeIcon.Sprite = GameDataConfig.Instance.GetClassIcon(hero.heroClass.value);
        UiElements.Show(_cooldownRoot, true);
        // At most one decimal, in the player's number format: 8 stays "8", and 7.5 becomes "7.5"
        // or "7,5".
        UiElements.Write(
            _cooldownText,
            hero.GetHeroRespawnCooldown(Upgrades.ShownLevel(hero)).ToString("0.#", TextsManager.Culture)
        );
        UiElements.Show(_progressBar, owned > 0);
        // Draws the final state at once; a caller that wants the count-up rewinds the bar
        // afterwards.
        ShowShards(owned, required);
        // A newly hired hero starts at level 1.
        if (owned >= required && _scrollCounter.Exists())
            Run(UpdateScroll(Math.Max(level, 1)));
    }

    /// <summary>
    /// Also called for each frame of the count-up.
    /// </summary>
    private void ShowShards(int owned, int required)
    {
        UiElements.Write(_valueText, $"{owned}/{required}");
        if (!_sliderImage.Exists())
            return;
        // The cast prevents integer division, which would give 0 until the bar is full. With 30 of
        // 20 shards the fill stops at 1 while the text says "30/20". A requirement of 0 counts as
        // full and avoids dividing by zero.
        _sliderImage.FillAmount = required > 0 ? Math.Min((float)owned / required, 1) : 1;
        _sliderImage.Color = owned < required ? _progressColor : _readyColor;
    }

    /// <summary>
    /// The kind and news are text keys, but name must already be the text to display.
    /// </summary>
    private void Show(string kind, string name, ItemRarity rarity, Sprite? picture, string news)
    {
        UiElements.Write(_cardName, Text(kind));
        _itemName.Value = name;
        Tint(UIConfig.Instance.GetRarityColorSet(rarity).color);
        _cardContent.Color = Color.White;
        _cardContent.Sprite = picture;
        // Without a picture the image is switched off, so that no blank rectangle is drawn.
        _cardContent.IsEnabled = picture.Exists();
        UiElements.Write(_progressBarInfo, Text(news));
        UiElements.Show(_progressBarInfo, news != "");
    }

    /// <summary>
    /// Keeps the alpha of each image, so differently transparent layers stay so when the colour
    /// changes.
    /// </summary>
    private void Tint(Color color)
    {
        foreach (Image image in _itemRarity)
            image.Color = color.WithAlpha(image.Color.A);
    }

    private static string Quantity(int amount) => string.Format(TextsManager.Culture, QuantityFormat, amount);

    private static string Text(string key) => TextsManager.GetText(key);
}
