/*
 * Declares the id types and the list classes that hold their names. An id is a record struct
 * around an int, so two ids of one type are equal when their numbers are, and a default one is 0,
 * meaning none. The Id attribute joins an id to its list: GetName and parsing go from the id type
 * through IdAttribute to AbstractEnum.GetInstance. A new id type needs the struct, the attribute
 * and a list class, plus a content file if the list is not supplied by a scene.
 */
namespace Game;

// One line per id type. Each is an int in records, messages and files. GetName and GetValues are in IdExtensions.

[Id<AbilityIdEnum>]
public record struct AbilityId(int value) : IId<AbilityId>;

/// <summary>
/// The empty class matters as a type: it is the key in the map of lists, and its name is both the
/// asset name and the file name from which AbstractEnum.Read creates it. Renaming it, or moving it
/// out of the Game namespace, breaks that lookup unless the file and the code follow.
/// </summary>
public sealed class AbilityIdEnum : AbstractEnum;

[Id<AvatarIdEnum>]
public record struct AvatarId(int value) : IId<AvatarId>;

public sealed class AvatarIdEnum : AbstractEnum;

[Id<BuffIdEnum>]
public record struct BuffId(int value) : IId<BuffId>;

public sealed class BuffIdEnum : AbstractEnum;

[Id<ChatWheelMessageEnum>]
public record struct ChatWheelMessageId(int value) : IId<ChatWheelMessageId>;

/// <summary>
/// The list is found by this class's own name, "ids/ChatWheelMessageEnum", and not by a name
/// derived from the id struct.
/// </summary>
public sealed class ChatWheelMessageEnum : AbstractEnum;

[Id<ClanFlagIdEnum>]
public record struct ClanFlagId(int value) : IId<ClanFlagId>;

public sealed class ClanFlagIdEnum : AbstractEnum;

[Id<ClanIconIdEnum>]
public record struct ClanIconId(int value) : IId<ClanIconId>;

public sealed class ClanIconIdEnum : AbstractEnum;

[Id<ClanMissionPoolTypeEnum>]
public record struct ClanMissionPoolType(int value) : IId<ClanMissionPoolType>;

public sealed class ClanMissionPoolTypeEnum : AbstractEnum;

[Id<ControllableTypeEnum>]
public record struct ControllableType(int value) : IId<ControllableType>;

public sealed class ControllableTypeEnum : AbstractEnum;

[Id<CountryCodeIdEnum>]
public record struct CountryCodeId(int value) : IId<CountryCodeId>;

/// <summary>
/// Parsing the text "00" searches this list for that name first; read as a number it would become
/// 0, which means none.
/// </summary>
public sealed class CountryCodeIdEnum : AbstractEnum;

[Id<EmojiGroupIdEnum>]
public record struct EmojiGroupId(int value) : IId<EmojiGroupId>
{
    /// <summary>
    /// Calls the extension method, which needs the explicit "this". The result is null if the list
    /// lacks the value.
    /// </summary>
    public readonly string? GetEmojiItemName() => this.GetName();
}

public sealed class EmojiGroupIdEnum : AbstractEnum;

[Id<EmojiIdEnum>]
public record struct EmojiId(int value) : IId<EmojiId>
{
    public readonly string? GetEmojiItemName() => this.GetName();
}

public sealed class EmojiIdEnum : AbstractEnum;

[Id<EquipItemIdEnum>]
public record struct EquipItemId(int value) : IId<EquipItemId>
{
    /// <summary>
    /// Takes a plain int for callers that hold no typed id. The compiler cannot notice a number
    /// from another id type here, which would yield a wrong name or null.
    /// </summary>
    public static string? GetItemName(int id) => AbstractEnum.GetElementNameByValue<EquipItemIdEnum>(id);
}

public sealed class EquipItemIdEnum : AbstractEnum;

[Id<EquipItemRarityEnum>]
public record struct EquipItemRarity(int value) : IId<EquipItemRarity>
{
    /// <summary>
    /// The list class is named here as well as in the attribute, so both must change together.
    /// </summary>
    public static string? GetItemRarityName(int id) =>
        AbstractEnum.GetElementNameByValue<EquipItemRarityEnum>(id);
}

public sealed class EquipItemRarityEnum : AbstractEnum;

[Id<EquipItemTypeEnum>]
public record struct EquipItemType(int value) : IId<EquipItemType>
{
    public static string? GetItemTypeName(int id) =>
        AbstractEnum.GetElementNameByValue<EquipItemTypeEnum>(id);
}

public sealed class EquipItemTypeEnum : AbstractEnum;

[Id<FxIdEnum>]
public record struct FxId(int value) : IId<FxId>;

public sealed class FxIdEnum : AbstractEnum;

[Id<HatIdEnum>]
public record struct HatId(int value) : IId<HatId>;

public sealed class HatIdEnum : AbstractEnum;

/// <summary>
/// The struct with the Enum ending is the id, and HeroClassIdEnum is the list; exchanging them does
/// not compile, because the attribute accepts only an AbstractEnum.
/// </summary>
[Id<HeroClassIdEnum>]
public record struct HeroClassEnum(int value) : IId<HeroClassEnum>
{
    public static string? GetHeroClassName(int id) => AbstractEnum.GetElementNameByValue<HeroClassIdEnum>(id);
}

public sealed class HeroClassIdEnum : AbstractEnum;

/// <summary>
/// HeroIdEnum has methods that remove heroes. An id removed there keeps its number, but GetName
/// then returns null and its name can no longer be parsed.
/// </summary>
[Id<HeroIdEnum>]
public record struct HeroId(int value) : IId<HeroId>
{
    public static string? GetHeroName(int id) => AbstractEnum.GetElementNameByValue<HeroIdEnum>(id);
}

[Id<HeroSkinIdEnum>]
public record struct HeroSkinId(int value) : IId<HeroSkinId>;

/// <summary>
/// Here too the struct is the id and HeroTypeIdEnum the list.
/// </summary>
[Id<HeroTypeIdEnum>]
public record struct HeroTypeEnum(int value) : IId<HeroTypeEnum>;

public sealed class HeroTypeIdEnum : AbstractEnum;

[Id<KitIdEnum>]
public record struct KitId(int value) : IId<KitId>;

public sealed class KitIdEnum : AbstractEnum;

[Id<KitItemsListIdEnum>]
public record struct KitItemsListId(int value) : IId<KitItemsListId>;

public sealed class KitItemsListIdEnum : AbstractEnum;

[Id<KitRewardImageEnum>]
public record struct KitRewardImage(int value) : IId<KitRewardImage>;

public sealed class KitRewardImageEnum : AbstractEnum;

[Id<LeaderPoseEnum>]
public record struct LeaderPose(int value) : IId<LeaderPose>;

public sealed class LeaderPoseEnum : AbstractEnum;

[Id<LeagueIdEnum>]
public record struct LeagueId(int value) : IId<LeagueId>, IIntItemId
{
    public static string? GetLeagueName(int id) => AbstractEnum.GetElementNameByValue<LeagueIdEnum>(id);

    /// <summary>
    /// Lets generic code read the number through IIntItemId, which has no setter; IId.value can
    /// also be written.
    /// </summary>
    public readonly int GetId() => value;
}

public sealed class LeagueIdEnum : AbstractEnum;

[Id<LeagueSeasonIdEnum>]
public record struct LeagueSeasonId(int value) : IId<LeagueSeasonId>, IIntItemId
{
    public static string? GetSeasonName(int id) => AbstractEnum.GetElementNameByValue<LeagueSeasonIdEnum>(id);

    public readonly int GetId() => value;
}

public sealed class LeagueSeasonIdEnum : AbstractEnum;

[Id<LevelIdEnum>]
public record struct LevelId(int value) : IId<LevelId>;

public sealed class LevelIdEnum : AbstractEnum;

[Id<MedalGradeIdEnum>]
public record struct MedalGradeId(int value) : IId<MedalGradeId>, IIntItemId
{
    public static string? GetGradeName(int id) => AbstractEnum.GetElementNameByValue<MedalGradeIdEnum>(id);

    public readonly int GetId() => value;
}

public sealed class MedalGradeIdEnum : AbstractEnum;

/// <summary>
/// MedalId 3 and MedalGradeId 3 are both written to JSON as 3, so just the type of the receiving
/// field tells them apart.
/// </summary>
[Id<MedalIdEnum>]
public record struct MedalId(int value) : IId<MedalId>, IIntItemId
{
    public static string? GetMedalName(int id) => AbstractEnum.GetElementNameByValue<MedalIdEnum>(id);

    public readonly int GetId() => value;
}

public sealed class MedalIdEnum : AbstractEnum;

[Id<NewsImageIdEnum>]
public record struct NewsImageId(int value) : IId<NewsImageId>, IIntItemId
{
    public readonly int GetId() => value;
}

public sealed class NewsImageIdEnum : AbstractEnum;

[Id<OVMListIdEnum>]
public record struct OVMListId(int value) : IId<OVMListId>;

public sealed class OVMListIdEnum : AbstractEnum;

[Id<PatchGroupIdEnum>]
public record struct PatchGroupId(int value) : IId<PatchGroupId>;

public sealed class PatchGroupIdEnum : AbstractEnum;

[Id<PatchIdEnum>]
public record struct PatchId(int value) : IId<PatchId>;

public sealed class PatchIdEnum : AbstractEnum;

[Id<QuestPoolIdEnum>]
public record struct QuestPoolId(int value) : IId<QuestPoolId>
{
    /// <summary>
    /// For a pool id of 0 this gives "NONE", not null, so callers cannot use null to detect an
    /// unset id.
    /// </summary>
    public readonly string? GetPoolIdName() => this.GetName();
}

public sealed class QuestPoolIdEnum : AbstractEnum;

[Id<ScreenNameIdEnum>]
public record struct ScreenNameId(int value) : IId<ScreenNameId>, IIntItemId
{
    public readonly int GetId() => value;
}

public sealed class ScreenNameIdEnum : AbstractEnum;

[Id<ShopItemCardIdEnum>]
public record struct ShopItemCardId(int value) : IId<ShopItemCardId>;

public sealed class ShopItemCardIdEnum : AbstractEnum;

[Id<ShopOfferIdEnum>]
public record struct ShopOfferId(int value) : IId<ShopOfferId>;

public sealed class ShopOfferIdEnum : AbstractEnum;

[Id<SubLeagueIdEnum>]
public record struct SubLeagueId(int value) : IId<SubLeagueId>, IIntItemId
{
    public static string? GetSubLeagueName(int id) => AbstractEnum.GetElementNameByValue<SubLeagueIdEnum>(id);

    public readonly int GetId() => value;
}

public sealed class SubLeagueIdEnum : AbstractEnum;

[Id<VanityItemIdEnum>]
public record struct VanityItemId(int value) : IId<VanityItemId>
{
    public readonly string? GetVanityItemName() => this.GetName();
}

public sealed class VanityItemIdEnum : AbstractEnum;

[Id<WeaponBlueprintIdEnum>]
public record struct WeaponBlueprintId(int value) : IId<WeaponBlueprintId>
{
    /// <summary>
    /// Searches the blueprint list, unlike the method of the same name in EquipItemId, which
    /// searches the equipment list.
    /// </summary>
    public static string? GetItemName(int id) =>
        AbstractEnum.GetElementNameByValue<WeaponBlueprintIdEnum>(id);
}

public sealed class WeaponBlueprintIdEnum : AbstractEnum;

[Id<WeaponClassEnum>]
public record struct WeaponClass(int value) : IId<WeaponClass>;

public sealed class WeaponClassEnum : AbstractEnum;

[Id<WeaponGeometryIdEnum>]
public record struct WeaponGeometryId(int value) : IId<WeaponGeometryId>;

public sealed class WeaponGeometryIdEnum : AbstractEnum;

[Id<WeaponIdEnum>]
public record struct WeaponId(int value) : IId<WeaponId>;

public sealed class WeaponIdEnum : AbstractEnum;

[Id<WeaponSkinIdEnum>]
public record struct WeaponSkinId(int value) : IId<WeaponSkinId>;

public sealed class WeaponSkinIdEnum : AbstractEnum;

[Id<WeaponTypeEnum>]
public record struct WeaponType(int value) : IId<WeaponType>;

public sealed class WeaponTypeEnum : AbstractEnum;

/// <summary>
/// The id that uses this list, HatSkinId, is a class, so an unset field of that type is null
/// instead of 0.
/// </summary>
public sealed class HatSkinIdEnum : AbstractEnum;

/// <summary>
/// Carries NumberId instead of naming a list class. For an id without a list, parsing accepts
/// "NONE" or plain digits: "12" gives 12, while "-1" and other names are refused, because no sign
/// is allowed.
/// </summary>
[NumberId]
public record struct QuestId(int value) : IId<QuestId>;

/// <summary>
/// Without a list, GetName can answer just for 0, with "NONE"; other values give null.
/// </summary>
[NumberId]
public record struct ClanMissionId(int value) : IId<ClanMissionId>;
