using ChestVisual = Game.KitData.ChestVisualType;

namespace Game.UI2;

/// <summary>Reveals received rewards one by one, then shows all of them.</summary>
public sealed partial class LootboxOpenScreen : AbstractScreen2
{
    public sealed class ScreenData(KitItemsListData.Reward[] rewards, bool showChest, Action? callback)
        : UI2.ScreenData
    {
        public readonly KitItemsListData.Reward[] Rewards = rewards;
        public readonly bool ShowChest = showChest;
        public readonly Action? Callback = callback;
    }

    private static ChestVisual _chestVisual;

    public override UIScreens GetScreenType() => UIScreens.LootboxOpenScreen;

    public override UI2.ScreenData GetDefaultData() => new ScreenData([], false, null);

    /// <param name="id">The kit that contained the rewards.</param>
    /// <param name="soft">Balance before the rewards, or −1 for the current one.</param>
    public static void ShowRewards(
        IReadOnlyList<KitItemsListData.Reward> rewards,
        KitId id,
        bool showChest = true,
        Action? callback = null,
        long soft = -1,
        long hard = -1
    ) =>
        ShowRewards(
            rewards,
            KitsConfig.Instance.GetKit(id)?.chestVisual ?? ChestVisual.lootbox_common,
            showChest,
            callback,
            soft,
            hard
        );

    public static void ShowRewards(
        IReadOnlyList<KitItemsListData.Reward> rewards,
        ChestVisual chestVisual,
        bool showChest = true,
        Action? callback = null,
        long soft = -1,
        long hard = -1
    )
    {
        if (rewards.Count == 0)
        {
            Logger.LogError("[LootboxOpenScreen] No rewards provided");
            return;
        }
        (_soft, _hard) = (soft, hard);
        if (rewards[0].type == KitRewardType.KitRewardSource)
        {
            OpenMultiKitRecursively(
                0,
                KitItemsListData.GetKitItemSourceRewards(rewards),
                GameUI.CurrentScreenType,
                callback
            );
            return;
        }
        _chestVisual = chestVisual;
        DialogMessageScreen.HideDialogMessage(true);
        // Rewards without a card are skipped.
        GameUI.OpenScreen(
            UIScreens.LootboxOpenScreen,
            new ScreenData(
                [.. rewards.Where(HasCard)],
                showChest && chestVisual != ChestVisual.None,
                callback
            )
        );
    }

    /// <summary>
    /// Opens several kits one after the other, then returns to the screen from which the first one was opened.
    /// </summary>
    public static void OpenMultiKitRecursively(
        int id,
        List<KitItemsListData.KitReward> list,
        UIScreens screen,
        Action? callback
    )
    {
        while (id < list.Count && list[id].Rewards.Count == 0)
            id++;
        if (id < list.Count)
            ShowRewards(
                list[id].Rewards,
                list[id].KitId,
                true,
                () => OpenMultiKitRecursively(id + 1, list, screen, callback),
                _soft,
                _hard
            );
        else if (callback != null)
            callback();
        else
            GameUI.OpenScreen(screen);
    }

    private static bool HasCard(KitItemsListData.Reward reward) =>
        reward.type
            is KitRewardType.SoftCurrency
                or KitRewardType.HardCurrency
                or KitRewardType.Flag
                or KitRewardType.VanityItem
                or KitRewardType.Emoji
                or KitRewardType.HeroShards
                or KitRewardType.WeaponSkin
                or KitRewardType.Avatar
                or KitRewardType.HeroSkin
                or KitRewardType.EquipItem
                or KitRewardType.WeaponBlueprint
                or KitRewardType.PremiumPass;
}
