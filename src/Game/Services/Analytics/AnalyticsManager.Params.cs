using Game;
using Game.Meta;
using Account = Game.Account;
using Clan = Game.Clan;

namespace Utils;

// Parameters that are shared by several events.
public sealed partial class AnalyticsManager
{
    [Flags]
    public enum EventParams
    {
        none = 0,
        softCurrencyCurrent = 1,
        hardCurrencyCurrent = 2,
        levelId = 4,
        graphicQuality = 16,
        language = 32,
        connectType = 64,
        isMusicOn = 128,
        isSoundOn = 256,
        hero = 512,
        primaryWeapon = 1024,
        secondaryWeapon = 2048,
        firstAbility = 4096,
        secondAbility = 8192,
        balances = softCurrencyCurrent | hardCurrencyCurrent,
        gear = primaryWeapon | secondaryWeapon | firstAbility | secondAbility,
        conditions = levelId | graphicQuality | connectType,
    }

    private string _region = "";

    public static bool HasMask(EventParams argMask, EventParams argument) => (argMask & argument) == argument;

    public Dictionary<string, object?> CreateParams(EventParams mask)
    {
        Dictionary<string, object?> data = GetDefaultParams();
        if (mask != EventParams.none)
            AddEventArgs(data, mask);
        return data;
    }

    public Dictionary<string, object?> GetDefaultParams()
    {
        Account account = Account.Instance;
        ClanInfo? clan = Clan.IsEmpty ? null : Clan.ClanInfo;
        return new()
        {
            ["isAuthed"] = ServerConnection.CanAsk(loggedIn: true, online: true),
            ["playerId"] = account.PlayerId,
            ["clanId"] = clan?.clanId ?? "",
            ["tag"] = clan?.tag ?? "",
            ["name"] = account.Name,
            ["hasPremium"] = account.HasPremium,
            ["softCurrencySpent"] = account.SoftCurrencySpent,
            ["softCurrencyEarned"] = account.TotalSoftCurrency,
            ["softBalance"] = account.SoftCurrency,
            ["hardCurrencySpent"] = account.HardCurrencySpent,
            ["hardCurrencyEarned"] = account.TotalHardCurrency,
            ["hardBalance"] = account.HardCurrency,
            ["appActiveTime"] = ActiveTime,
            ["matchCount"] = account.MatchesCount,
            ["matchWin"] = account.WinsCount,
            ["accountLevel"] = account.AccountLevel,
            ["mmr"] = account.Rating,
            ["accountAgeDays"] = account.AccountAgeDays,
            ["country"] = OstrelManager.Country,
            ["region"] = _region,
            ["friendsCount"] = Friends.Instance.FriendsCount,
            ["bundleVersion"] = App.Version,
            ["deepLink"] = _deepLink ?? "",
        };
    }

    public void AddEventArgs(Dictionary<string, object?> data, EventParams mask)
    {
        Account account = Account.Instance;
        if (HasMask(mask, EventParams.softCurrencyCurrent))
            data["softCurrencyCurrent"] = account.SoftCurrency;
        if (HasMask(mask, EventParams.hardCurrencyCurrent))
            data["hardCurrencyCurrent"] = account.HardCurrency;
        if (HasMask(mask, EventParams.levelId))
        {
            data["levelId"] = _levelId ?? "Undefined";
            data["missionType"] = _missionType;
        }
        Add(EventParams.primaryWeapon, _gear.PrimaryWeapon);
        Add(EventParams.secondaryWeapon, _gear.SecondaryWeapon);
        Add(EventParams.firstAbility, _gear.FirstAbility);
        Add(EventParams.secondAbility, _gear.SecondAbility);
        Add(EventParams.hero, _gear.Hero);
        if (HasMask(mask, EventParams.graphicQuality))
            data["graphicQuality"] = LocalSettings.Instance.GraphicsQuality;
        if (HasMask(mask, EventParams.language))
            data["language"] = LocalSettings.Instance.Language;
        if (HasMask(mask, EventParams.connectType))
            data["connectType"] = ConnectType;
        if (HasMask(mask, EventParams.isMusicOn))
            data["isMusicOn"] = LocalSettings.Instance.IsMusicEnabled ? 1 : 0;
        if (HasMask(mask, EventParams.isSoundOn))
            data["isSoundOn"] = LocalSettings.Instance.IsSoundEnabled ? 1 : 0;

        void Add(EventParams item, Item value)
        {
            if (!HasMask(mask, item))
                return;
            data[$"{item}"] = value.Name;
            data[$"{item}Level"] = value.Level;
        }
    }

    /// <summary>0 without a network connection. Never 1, because a desktop has no mobile data.</summary>
    private static int ConnectType =>
        System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable() ? 2 : 0;
}
