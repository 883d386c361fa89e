using Game.Meta;
using Game.UI;

namespace Game.UI2;

/// <summary>Opens any screen, with sample data if the screen needs some.</summary>
public static class ScreenSamples
{
    public static void Open(UIScreens screen)
    {
        switch (screen)
        {
            case UIScreens.DialogMessageScreen:
                DialogMessageScreen.ShowOkCancelPrompt(
                    "dialog_message_confirmation",
                    "dialog_message_leave_match"
                );
                break;
            case UIScreens.PostmatchRewardsScreen:
                UIManager.Instance.ActivateFakeGameResultScreen(MakeResult());
                break;
            case UIScreens.PostmatchScreen:
                MakeResult();
                PostmatchScreenRewardsTab.Reset();
                GameUI.OpenScreen(screen);
                break;
            case UIScreens.LootboxOpenScreen:
                LootboxOpenScreen.ShowRewards(
                    [
                        new() { type = KitRewardType.SoftCurrency, value = 240 },
                        new()
                        {
                            type = KitRewardType.HeroShards,
                            heroId = GameDataConfig.Instance.heroes[3].id,
                            value = 8,
                        },
                        new() { type = KitRewardType.HardCurrency, value = 20 },
                    ],
                    KitData.ChestVisualType.lootbox_epic
                );
                break;
            case UIScreens.WeaponScreen:
                HeroData hero = GameDataConfig.Instance.heroes[0];
                WeaponScreenNew.Open(hero, GameDataConfig.Instance.GetWeapon(hero.firstWeapon)!);
                break;
            case UIScreens.EquipmentScreen:
                EquipmentScreen.Open(GameDataConfig.Instance.heroes[0], 0);
                break;
            case UIScreens.PrematchScreen:
                UIManager.Instance.ActivateGameInfoScreen(SampleMatch.MakeInfo(), true, false);
                break;
            default:
                GameUI.OpenScreen(screen);
                break;
        }
    }

    private static MatchDoneEvent MakeResult() => MatchDoneEvent.LatestMatchResult = SampleMatch.Make();
}
