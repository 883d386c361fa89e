/*
 * Converts reward items to rows of named values and packs them as text for a command. Pack wraps
 * the items in a temporary list, has ExportKitItemListToJson build the record, serializes it and
 * passes the JSON on to be compressed. ExportKitItemToJson chooses the keys of a row by reward
 * type, and ToUnderscoreCase supplies the type names.
 */
using System.Text.Json;

namespace Game;

/// <summary>Formats a list of rewards for the meta server.</summary>
public static class DataExportShared
{
    /// <summary>
    /// The parameter names become the JSON property names, because the serializer options set no
    /// naming policy. Renaming one changes the output.
    /// </summary>
    public sealed record KitItemList(
        int id,
        string type,
        int result_count,
        IReadOnlyList<Dictionary<string, object>> items
    );

    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    public static KitItemList ExportKitItemListToJson(KitItemsListData list) =>
        new(
            list.id.value,
            ToUnderscoreCase(list.type),
            list.resultCount,
            Array.ConvertAll(list.items, ExportKitItemToJson)
        );

    /// <summary>Formats the items as argument of a command.</summary>
    public static string Pack(IEnumerable<KitItemsListData.Item> items)
    {
        // Every packed list carries this same id, so the id doesn't tell two of them apart.
        const int anyList = 1337;
        KitItemsListData list = new() { id = new(anyList), items = [.. items] };
        // Set after the items are copied, because it is the length of the array: three items give
        // a result_count of 3, and no items give 0.
        list.resultCount = list.items.Length;
        return ClientManager.CompressAndBase64(
            JsonSerializer.Serialize(ExportKitItemListToJson(list), Indented)
        );
    }

    /// <summary>
    /// Starts with the two keys that every row has, then adds those of the type. A type found
    /// neither in the switch nor in the range check below keeps just type and weight.
    /// </summary>
    private static Dictionary<string, object> ExportKitItemToJson(KitItemsListData.Item item)
    {
        Dictionary<string, object> row = new()
        {
            ["type"] = ToUnderscoreCase(item.type),
            ["weight"] = item.weight,
        };
        switch (item.type)
        {
            case KitRewardType.ItemsList:
                row["items_list_id"] = item.itemsList.value;
                break;
            case KitRewardType.Weapon:
                row["weapon_id"] = item.weaponId.value;
                row["weapon_shards"] = item.weaponShards;
                break;
            case KitRewardType.Ability:
                row["ability_id"] = item.abilityId.value;
                break;
            case KitRewardType.Hero or KitRewardType.HeroShards:
                row["hero_id"] = item.heroId.value;
                break;
            case KitRewardType.Flag:
                row["flag_id"] = item.flagId.value;
                break;
            case KitRewardType.VanityItem:
                row["item_id"] = item.vanityId.value;
                break;
            // Shares the key item_id with vanity items, so a reader needs the type to tell which
            // kind of id it is.
            case KitRewardType.Emoji:
                row["item_id"] = item.emojiId.value;
                break;
            case KitRewardType.WeaponSkin:
                row["weapon_skin_id"] = item.weaponSkinId.value;
                break;
            case KitRewardType.Avatar:
                row["avatar_id"] = item.avatarId.value;
                break;
            case KitRewardType.HeroSkin:
                row["hero_skin_id"] = item.heroSkinId.value;
                // The owner is looked up by skin, as the item stores only the skin id. If no hero
                // has the skin, 0 is written.
                row["hero_skin_hero"] = GameConfig.Instance.FindHeroBySkin(item.heroSkinId)?.id.value ?? 0;
                break;
            case KitRewardType.HeroRarityShards:
                row["rarity"] = ToUnderscoreCase(item.rarity);
                row["fullness_multiplier"] = item.fullnessMultiplier;
                row["fullness_power"] = item.fullnessPower;
                row["fullness_addition"] = item.fullnessAddition;
                break;
            case KitRewardType.EquipItem:
                // The level comes from the equipment config and not from the item; an id the
                // config doesn't know gives 0.
                row["item_hero_level"] = EquipConfig.Instance.GetItem(item.equipItemId)?.minHeroLevel ?? 0;
                row["equip_item_id"] = item.equipItemId.value;
                break;
            case KitRewardType.WeaponBlueprint:
                row["weapon_blueprint_id"] = item.weaponBlueprint.value;
                row["count"] = item.count;
                break;
            case KitRewardType.PremiumPass:
                row["premium_pass_minutes"] = item.premiumPassMinutes;
                row["premium_pass_rarity"] = ToUnderscoreCase(item.premiumPassRarity);
                break;
        }
        // Kept apart from the switch, because some types need both parts: HeroShards gets hero_id
        // above and the range here, while Hero gets hero_id alone and SoftCurrency only the range.
        if (
            item.type
            is KitRewardType.SoftCurrency
                or KitRewardType.HardCurrency
                or KitRewardType.EventCurrency
                or KitRewardType.HeroShards
                or KitRewardType.HeroRarityShards
                or KitRewardType.ClanMissionsProgress
                or KitRewardType.ClanPointDoublers
        )
        {
            row["min_value"] = item.minValue;
            row["max_value"] = item.maxValue;
        }
        return row;
    }

    /// <summary>
    /// Works on the name of the enum member, so renaming a member changes the exported text.
    /// HeroRarityShards gives "hero_rarity_shards": an underscore goes before each capital but the
    /// first.
    /// </summary>
    public static string ToUnderscoreCase(Enum value) => ToUnderscoreCase(value.ToString());

    /// <summary>Converts "HeroShards" to "hero_shards". Text in capitals is treated as one word.</summary>
    public static string ToUnderscoreCase(string text) =>
        text.All(char.IsUpper)
            ? text.ToLowerInvariant()
            : string.Concat(text.Select((c, i) => i > 0 && char.IsUpper(c) ? "_" + c : c.ToString()))
                .ToLowerInvariant();
}
