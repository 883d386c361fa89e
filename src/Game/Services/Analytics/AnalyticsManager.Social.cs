using Game;
using Game.Meta;
using Clan = Game.Clan;
using Reward = Game.KitItemsListData.Reward;

namespace Utils;

// Events about friends, squads and clans.
public sealed partial class AnalyticsManager
{
    /// <param name="pairs">Alternating keys and values.</param>
    public void FriendEvent(string eventName, int invitesCount, params object?[] pairs) =>
        ReportPairs(eventName, "invitesCount", invitesCount, pairs);

    /// <param name="pairs">Alternating keys and values.</param>
    public void GroupEvent(string eventName, int groupSize, params object?[] pairs) =>
        ReportPairs(eventName, "groupSize", groupSize, pairs);

    private void ReportPairs(string eventName, string countKey, int count, object?[] pairs) =>
        Report(eventName, EventParams.none, data =>
        {
            data[countKey] = count;
            AddPairs(data, pairs);
        });

    private static void AddPairs(Dictionary<string, object?> data, object?[] pairs)
    {
        for (int i = 0; i + 1 < pairs.Length; i += 2)
            data[$"{pairs[i]}"] = pairs[i + 1];
    }

    private void ClanEvent(string eventName, params object?[] pairs) =>
        Report(eventName, EventParams.none, data =>
        {
            if (!Clan.IsEmpty && Clan.ClanInfo is { } clan)
            {
                data["clanId"] = clan.clanId;
                data["clanName"] = clan.name;
                data["clanCountry"] = clan.country;
                data["clanTag"] = clan.tag;
                data["clanFlagId"] = clan.flagId;
                data["clanIconId"] = clan.iconId;
                data["clanMembersCount"] = clan.members.Length;
                data["clanCapacity"] = clan.capacity;
                data["clanVPMembersCount"] = clan.members.Count(member =>
                    member.role == ClanMember.Role.Advanced
                );
            }
            AddPairs(data, pairs);
        });

    public void CreateClan() => ClanEvent("CreateClan");

    public void JoinClan() => ClanEvent("JoinClan");

    public void SendClanInvite() => ClanEvent("SendClanInvite");

    public void RespondClanInvite() => ClanEvent("RespondClanInvite");

    public void LeaveClan() => ClanEvent("LeaveClan");

    public void KickClanMember(string memberId) => ClanEvent("KickClanMember", "memberId", memberId);

    public void ChangeClanMemberRank(string memberId, ClanMember.Role role) =>
        ClanEvent("ChangeClanMemberRank", "memberId", memberId, "role", role);

    public void DonateToIncreaseClanCapacity(int desiredCapacity, PriceType priceType, int donation)
    {
        int level = Clan.DonationCapacityLevel;
        ClanEvent(
            "DonateToIncreaseClanCapacity",
            "desiredCapacity",
            desiredCapacity,
            "donationCapacityLevel",
            level
        );
        CurrencySpent($"{priceType}", donation, "ClanMembersCapacity", "DONATION_CAPACITY_LEVEL", $"{level}");
    }

    public void BuyClanCapacityIncrease(int desiredCapacity, int price)
    {
        int level = Clan.ShopCapacityLevel;
        ClanEvent("BuyClanCapacityIncrease", "desiredCapacity", desiredCapacity, "shopCapacityLevel", level);
        CurrencySpent(ClanCurrency, price, "ClanMembersCapacity", "SHOP_CAPACITY_LEVEL", $"{level}");
    }

    public void BuyClanTagColor(int color, int price)
    {
        ClanEvent("BuyClanTagColor", "color", color, "price", price);
        CurrencySpent(ClanCurrency, price, "ClanTagColor", "CLAN_TAG_COLOR", $"{color}");
    }

    public void BuyClanShopItem(int itemId, int price)
    {
        if (ClansConfig.Instance.GetClanShopItem(itemId) is not { } item)
            return;
        string name = item.type switch
        {
            ClansConfig.ClanShopItem.Type.Avatar => WithId<AvatarIdEnum>(item.avatarId.value),
            ClansConfig.ClanShopItem.Type.ClanFlag => WithId<ClanFlagIdEnum>(item.clanFlagId.value),
            ClansConfig.ClanShopItem.Type.ClanIcon => WithId<ClanIconIdEnum>(item.clanIconId.value),
            ClansConfig.ClanShopItem.Type.WeaponSkin => WithId<WeaponSkinIdEnum>(item.weaponSkinId.value),
            _ => "",
        } ?? "";
        ClanEvent("BuyClanShopItem", "itemId", itemId, "type", $"{item.type}", "name", name, "price", price);
        CurrencySpent(ClanCurrency, price, $"{item.type}", name, "");
    }

    /// <summary>Appends the id to the name, because names may change between versions.</summary>
    private static string? WithId<T>(int id)
        where T : AbstractEnum => AbstractEnum.GetElementNameByValue<T>(id, addId: true);

    public void BuyClanMissionSlot(int poolLevel, int price)
    {
        ClanEvent("BuyClanMissionSlot", "poolLevel", poolLevel, "price", price);
        CurrencySpent(ClanCurrency, price, "ClanMissionSlot", "CLAN_MISSION_SLOT", $"{poolLevel}");
    }

    public void SendHeroToClanMission(HeroId heroId, ClanMissionId missionId) =>
        ClanEvent("SendHeroToClanMission", "hero", heroId.GetName(), "missionId", missionId.value);

    public void TakeHeroFromClanMission(HeroId heroId, ClanMissionId missionId) =>
        ClanEvent("TakeHeroFromClanMission", "hero", heroId.GetName(), "missionId", missionId.value);

    public void ClaimClanMissionReward(ClanMissionId missionId, Reward[] rewards)
    {
        ClanEvent("ClaimClanMissionReward", "missionId", missionId.value);
        CurrencyEarned(rewards, "ClanMission");
    }

    public void WakeUpHero(HeroId heroId, int wakeUpPrice)
    {
        ClanEvent("WakeUpHero", "hero", heroId.GetName());
        CurrencySpent("Hard", wakeUpPrice, "WakeUpHero", heroId.GetName() ?? "", "");
    }
}
