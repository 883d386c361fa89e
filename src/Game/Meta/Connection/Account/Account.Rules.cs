using EquipError = Game.Meta.ChangeHeroEquipItemRequest.ChangeHeroEquipItemResultErrorType;

namespace Game;

// Rules that are checked on this device.
public partial class Account
{
    private const int DaysOfWeek = 7;

    /// <summary>Truncates to the maximum length; returns the default name if it is empty.</summary>
    public static string PrepareName(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return EmptyAccountConfig.Instance.defaultName;
        int length = Math.Min(name.Length, AccountLimitationsConfig.Instance.maximumNameLength);
        // Do not split a surrogate pair.
        return name[..(length < name.Length && char.IsHighSurrogate(name[length - 1]) ? length - 1 : length)];
    }

    public virtual bool CanEquipHeroItem(HeroId heroId, EquipItemId itemId, out EquipError error)
    {
        error = EquipError.UnknownError;
        if (itemId.value == 0)
            return true;
        if (EquipConfig.Instance.GetItem(itemId) is not { } item)
            return false;
        if (GetHeroLevel(heroId) >= item.minHeroLevel)
            return GameDataConfig.Instance.GetHero(heroId) != null;
        error = EquipError.ItemLevelMismatch;
        return false;
    }

    /// <param name="errorIndex">Index of the first item that does not fit; −1 if there is none.</param>
    public virtual bool CanUseItemsForHero(
        HeroId heroId,
        IReadOnlyList<EquipItemId> items,
        out EquipError error,
        out int errorIndex
    )
    {
        HashSet<EquipItemType> types = [];
        for (errorIndex = 0; errorIndex < items.Count; errorIndex++)
        {
            if (EquipConfig.Instance.GetItem(items[errorIndex]) is not { } item || types.Add(item.type))
                continue;
            error = EquipError.ItemTypeMismatch;
            return false;
        }
        for (errorIndex = 0; errorIndex < items.Count; errorIndex++)
            if (!CanEquipHeroItem(heroId, items[errorIndex], out error))
                return false;
        errorIndex = -1;
        error = EquipError.UnknownError;
        return true;
    }

    public int GetDailyBonusDay() => ClaimedDailyRewards % DaysOfWeek + 1;

    public int GetDailyMarathonDay() => ClaimedDailyMarathonRewards % DaysOfWeek + 1;

    public DailyBonusItemListData? GetDailyBonusReward() =>
        Next(ShopConfig.Instance.dailyBonus.dailyBonusRewards, ClaimedDailyRewards);

    public DailyBonusItemListData? GetDailyMarathonReward() =>
        Next(FreeRewardsConfig.Instance.dailyMarathonRewards, ClaimedDailyMarathonRewards);

    /// <param name="day">Day of the current week, starting with 0.</param>
    public DailyBonusItemListData? GetDailyBonusRewardForDay(int day) =>
        OfWeek(ShopConfig.Instance.dailyBonus.dailyBonusRewards, ClaimedDailyRewards, day);

    /// <param name="day">Day of the current week, starting with 0.</param>
    public DailyBonusItemListData? GetDailyMarathonRewardForDay(int day) =>
        OfWeek(FreeRewardsConfig.Instance.dailyMarathonRewards, ClaimedDailyMarathonRewards, day);

    private static DailyBonusItemListData? Next(DailyBonusItemListData[] list, int claimed) =>
        list.Length == 0 ? null : list[claimed % list.Length];

    /// <summary>Null if the list contains no whole week.</summary>
    private static DailyBonusItemListData? OfWeek(DailyBonusItemListData[] list, int claimed, int day) =>
        list.Length < DaysOfWeek
            ? null
            : list[
                Math.Clamp(day, 0, DaysOfWeek - 1)
                    + DaysOfWeek * (claimed / DaysOfWeek % (list.Length / DaysOfWeek))
            ];
}
