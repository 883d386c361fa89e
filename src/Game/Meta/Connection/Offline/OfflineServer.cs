using System.IO.Compression;
using System.Text.Json;
using Game.Meta;

namespace Game;

/// <summary>
/// Replaces the meta server in offline mode: processes requests, updates the account by the rules of the catalogue and
/// fills in the responses. Requests that involve other players are not supported.
/// </summary>
/// <param name="account">Modified by each request, and included in the response.</param>
/// <param name="expired">Modified, and to be passed again with the next request.</param>
internal sealed partial class OfflineServer(Meta.Account account, Expired expired)
{
    private const int MaxShopSlots = 1 << 20;
    private const long SecondsOfDay = 24 * 60 * 60;

    public OfflineServer(Meta.Account account)
        : this(account, new()) { }

    /// <summary>Starts new seasons, quests and offers in place of expired ones, and ends premium.</summary>
    public void Renew()
    {
        account.serverTimeUtcSeconds = Clock.Utc.ToUnixTimeSeconds();
        CutWaits();
        RenewPremium();
        RenewSeason();
        RenewQuests();
        RenewOffers();
    }

    /// <summary>
    /// Limits each waiting time to its full duration. It can be longer if the device's clock was wrong.
    /// </summary>
    private void CutWaits()
    {
        account.secondsUntilDailyReward = Math.Min(
            account.secondsUntilDailyReward,
            (uint)ShopConfig.Instance.dailyBonus.dailyBonusPeriodSeconds
        );
        account.secondsUntilDailyMarathonReward = Math.Min(
            account.secondsUntilDailyMarathonReward,
            (uint)FreeRewardsConfig.Instance.dailyMarathonPeriodSeconds
        );
        // Offline, there is no waiting time for these.
        account.secondsUntilPeriodicReward =
            account.secondsUntilEventReward =
            account.secondsUntilKeysReset =
            account.secondsUntilOfferNotificationsUpdate =
                0;
    }

    private void RenewPremium()
    {
        long now = account.serverTimeUtcSeconds;
        if (!account.hasPremium && expired.premiumEnd > now)
        {
            account.hasPremium = true;
            account.premiumExpirationTimerSeconds = (uint)(expired.premiumEnd - now);
        }
        account.hasPremium &= account.premiumExpirationTimerSeconds > 0;
        if (account.hasPremium)
            expired.premiumEnd = now + account.premiumExpirationTimerSeconds;
        else
            account.premiumExpirationTimerSeconds = 0;
    }

    /// <summary>Offers change every day.</summary>
    private void RenewOffers()
    {
        (long day, long passed) = Math.DivRem(account.serverTimeUtcSeconds, SecondsOfDay);
        account.dailyOfferUpdateCounter = account.displayOfferUpdateCounter = (int)day;
        account.secondsUntilDailyOfferUpdate = account.secondsUntilDisplayOfferUpdate = (uint)(
            SecondsOfDay - passed
        );
    }

    /// <summary>Requests that only a real server can answer.</summary>
    private static readonly HashSet<Type> NeedServer =
    [
        typeof(ActivatePromocodeRequest),
        typeof(ApplyPostMatchPremiumRequest),
        typeof(ClaimChestRewardRequest),
        typeof(ClaimEventRewardRequest),
        typeof(ClaimInstantVideoAdsRewardRequest),
        typeof(Meta.ClaimVideoAdsReward),
        typeof(ExecDebugCmdRequest),
        typeof(GetLeaderboardRequest),
        typeof(GetLostMatchResultRequest),
        typeof(GetMatchReadyDataRequest),
        typeof(RecycleWeaponUpgradesRequest),
        typeof(RevertUsedWeaponBlueprintsRequest),
        typeof(UseWeaponBlueprintRequest),
    ];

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
        if (TryBuy(request) || TryUpgrade(request) || TryClaim(request) || TryEquip(request))
            return true;
        LogUnknown(request);
        return false;
    }

    /// <summary>
    /// The player sees the same message as without a connection, so the log has to name the cause. Online, another server
    /// uses these rules and answers the remaining requests itself.
    /// </summary>
    private static void LogUnknown(AbstractRequest request)
    {
        if (LaunchParams.Offline && !NeedServer.Contains(request.GetType()))
            Logger.LogError($"{nameof(OfflineServer)} doesn't know {request.GetType().Name}");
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
            case ChangeNameRequest change:
                account.name = change.name;
                return true;
            case ChangeAvatarRequest change:
                account.avatar = change.avatarId.value;
                return true;
            case ChangeHeroSkinRequest change:
                GetHero(change.heroSkinId.value).skinId = change.skinId.value;
                return true;
            case ChangeWeaponSkinRequest change:
                GetWeapon(change.weaponId).skinId = change.skinId.value;
                Unlock(ref account.weaponSkins, change.skinId.value);
                return true;
            case ClaimPeriodicRewardRequest:
                account.softCurrency += PlayerProgressionConfig
                    .Instance.GetDivisionIconSet(account.rating)
                    .periodicReward;
                return true;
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
                LogUnknown(request);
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
            IEnumerable<(JsonElement First, JsonElement Second)> pairs = slots
                .RootElement.GetProperty("ids")
                .EnumerateArray()
                .Zip(slots.RootElement.GetProperty("values").EnumerateArray());
            Dictionary<string, Meta.Account.ShopSlotData> kept = [];
            foreach (Meta.Account.ShopSlotData slot in account.shopSlots)
                kept[slot.id] = slot;
            foreach ((JsonElement id, JsonElement value) in pairs)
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
}
