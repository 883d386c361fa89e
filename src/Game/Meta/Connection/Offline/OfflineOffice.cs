using System.IO.Compression;
using System.Text.Json;
using Game.Meta;

namespace Game;

/// <summary>
/// Keeps an account in place of a server: takes requests, changes the record by the rules of the catalogue, answers.
/// What takes other players stays unanswered.
/// </summary>
/// <param name="account">Changed by each answer, and part of it.</param>
internal sealed partial class OfflineOffice(Meta.Account account)
{
    private const int MaxShopSlots = 1 << 20;
    private const long SecondsOfDay = 24 * 60 * 60;

    /// <summary>Seasons, quests and offers that have run out begin anew; premium ends.</summary>
    public void Renew()
    {
        account.serverTimeUtcSeconds = UnixTime.UnixTimeNow();
        account.hasPremium = account.premiumExpirationTimerSeconds > 0;
        RenewSeason();
        RenewQuests();
        RenewOffers();
    }

    /// <summary>Each day has its own.</summary>
    private void RenewOffers()
    {
        (long day, long passed) = Math.DivRem(account.serverTimeUtcSeconds, SecondsOfDay);
        account.dailyOfferUpdateCounter = account.displayOfferUpdateCounter = (int)day;
        account.secondsUntilDailyOfferUpdate = account.secondsUntilDisplayOfferUpdate = (uint)(
            SecondsOfDay - passed
        );
    }

    public bool TryAnswer(AbstractRequest request)
    {
        Renew();
        switch (request.GetResponse())
        {
            case AccountRewardsResponse answer when GetFreeReward(request) is { } rewards:
                (answer.account, answer.rewards) = (account, rewards);
                return true;
            case AccountRewardsResponse:
                return false;
            case AccountResponse answer when request is not Meta.ClaimVideoAdsReward:
                answer.account = account;
                return TryChange(request);
            case UpdateAccountByTimerRequest.Response answer:
                answer.account = account;
                return TryChange((UpdateAccountByTimerRequest)request);
            case GetNewsRequest.Response:
                return true;
        }
        return TryBuy(request) || TryClaim(request) || TryDress(request);
    }

    private static bool Fill<TResult>(ResultResponse<TResult> answer, Meta.Account account, TResult result)
        where TResult : struct, Enum
    {
        (answer.account, answer.result) = (account, result);
        return true;
    }

    private static T Answer<T>(AbstractRequest<T> request)
        where T : AbstractResponse, new() => (T)request.GetResponse();

    private bool TryChange(AbstractRequest request)
    {
        switch (request)
        {
            case UpdateCountryCodeRequest country:
                account.countryCode = country.countryCode;
                return true;
            case ChangeDemonstratedMedalsRequest medals:
                account.demoMedal1 = medals.medal1.value;
                account.demoMedal2 = medals.medal2.value;
                account.demoMedal3 = medals.medal3.value;
                return true;
            case UpdateRegionPrioritiesRequest { manual: true } regions:
                account.manualPriorityRegions = [.. regions.RegionPriorities.Keys];
                return true;
            case ChangePeriodicQuestRequest change:
                return ReplaceQuest(change.questId.value);
            case UpdateQuestsRequest or UpdateRegionPrioritiesRequest:
                return true;
            default:
                return false;
        }
    }

    private bool TryChange(UpdateAccountByTimerRequest request)
    {
        UpdateAccountByTimerRequest.Response answer = Answer(request);
        switch (request.timerType)
        {
            case "set_shop_slots":
                return TrySetShopSlots(request.arg);
            case "send_video_ad_notify":
                answer.code = "no_data";
                return true;
            case "tutorial_scene_finished":
                account.isTutorialScenePassed = true;
                return true;
            default:
                return true;
        }
    }

    private bool TrySetShopSlots(string packed)
    {
        try
        {
            using GZipStream zip = new(
                new MemoryStream(Convert.FromBase64String(packed)),
                CompressionMode.Decompress
            );
            byte[] text = new byte[MaxShopSlots];
            int length = zip.ReadAtLeast(text, text.Length, false);
            using JsonDocument slots = JsonDocument.Parse(text.AsMemory(0, length));
            var pairs = slots
                .RootElement.GetProperty("ids")
                .EnumerateArray()
                .Zip(slots.RootElement.GetProperty("values").EnumerateArray());
            Dictionary<string, Meta.Account.ShopSlotData> kept = account.shopSlots.ToDictionary(slot =>
                slot.id
            );
            foreach (var (id, value) in pairs)
                kept[id.GetString()!] = new() { id = id.GetString()!, cfg = value.GetString()! };
            account.shopSlots = [.. kept.Values];
            return true;
        }
        catch (Exception e) when (e is FormatException or JsonException or InvalidDataException)
        {
            Logger.LogException(e);
            return false;
        }
    }

    private bool TryDress(AbstractRequest request)
    {
        switch (request)
        {
            case SetHeroVanityRequest vanity:
                bool isOwned =
                    vanity.vanityItemId.value == 0
                    || Array.Exists(account.vanityItems, item =>
                        item.id == vanity.vanityItemId.value && item.isUnlocked
                    );
                if (isOwned)
                    GetHero(vanity.heroId.value).vanity_hat = vanity.vanityItemId.value;
                return Fill(
                    Answer(vanity),
                    account,
                    isOwned
                        ? SetHeroVanityRequest.ResultType.Success
                        : SetHeroVanityRequest.ResultType.InvalidRequest
                );
            case ChangeSelectedEmojiRequest emoji:
                account.selectedEmoji =
                [
                    emoji.itemIdForSlot1.value,
                    emoji.itemIdForSlot2.value,
                    emoji.itemIdForSlot3.value,
                    emoji.itemIdForSlot4.value,
                    emoji.itemIdForSlot5.value,
                    emoji.itemIdForSlot6.value,
                ];
                return Fill(Answer(emoji), account, default);
            case ChangeHeroEquipItemRequest equip:
                return Equip(equip);
            case SellEquipItemRequest sale:
                return Fill(Answer(sale), account, Sell(sale));
            default:
                return false;
        }
    }

    private bool Equip(ChangeHeroEquipItemRequest request)
    {
        ChangeHeroEquipItemRequest.Response answer = Answer(request);
        answer.account = account;
        EquipItemId[] items =
        [
            request.itemIdForSlot1,
            request.itemIdForSlot2,
            request.itemIdForSlot3,
            request.itemIdForSlot4,
        ];
        if (
            !Account.Instance.CanUseItemsForHero(request.heroId, items, out answer.errorType, out answer.slot)
        )
        {
            answer.result = ChangeHeroEquipItemRequest.ChangeHeroEquipItemResultType.Error;
            return true;
        }
        answer.slot = 0;
        Meta.Account.Hero hero = GetHero(request.heroId.value);
        hero.item_slot_1 = items[0].value;
        hero.item_slot_2 = items[1].value;
        hero.item_slot_3 = items[2].value;
        hero.item_slot_4 = items[3].value;
        return true;
    }

    private SellEquipItemRequest.SellItemResultType Sell(SellEquipItemRequest request)
    {
        if (EquipConfig.Instance.GetItem(request.itemId) is not { } item)
            return SellEquipItemRequest.SellItemResultType.Error;
        if (Array.Find(account.equipItems, owned => owned.id == item.id.value) is not { count: > 0 } stock)
            return SellEquipItemRequest.SellItemResultType.ErrorNoEquipItem;
        if (item.softSellPrice != request.softPrice)
            return SellEquipItemRequest.SellItemResultType.ErrorPriceMismatch;
        stock.count--;
        Earn(item.softSellPrice, 0);
        return SellEquipItemRequest.SellItemResultType.Success;
    }
}
