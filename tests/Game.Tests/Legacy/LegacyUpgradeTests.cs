using Engine;
using Game.UI;
using Game.UI2;

namespace Game.Tests;

public class LegacyUpgradeTests : GameTest
{
    [Fact]
    public void An_upgrade_is_shown_step_by_step_before_the_page_goes_on()
    {
        Scenes.Load("Lobby");
        Run(0.5f);
        WeaponData weapon = GameDataConfig.Instance.weapons.First(w =>
            GameConfig.Instance.GetPrimaryWeapon(w.id) != null
        );
        weapon.weaponSpecials = [new() { Name = "weapon_clerk", Description = "weapon_clerk_description" }];
        foreach (WeaponData.UpgradeData upgrade in weapon.upgrades)
            upgrade.requiredShards = 10;
        Game.Meta.Account record = Account.Instance.ToRecord();
        record.softCurrency += 100000;
        record.weaponUpgradePoints += 1000;
        HeroId owner = GameConfig.Instance.GetWeaponOwner(weapon);
        Array.Find(record.heroes, h => h.id == owner.value)!.level = 9;
        Account.Instance.Init(record, true);
        int level = Account.Instance.GetWeaponLevel(weapon.id);

        WeaponScreen.Choose(weapon.id, "Weapon");
        WeaponScreen screen = LegacyDialogTests.Make<WeaponScreen>("BlueprintScreen");
        screen.OnSpawned();
        screen.MandatoryInit();
        screen.Enable();
        Image bar = Find("Parts").Find("Bar")!.Get<Image>()!;
        Run(0.3f);
        Assert.InRange(bar.FillAmount, 0.05f, 0.3f);
        Run(2);
        Assert.Equal(1, bar.FillAmount);
        LegacyDialogTests.Picture("weapon-before");
        Find("Upgrade").Get<Button>()!.Clicked.Raise();
        Run(0.3f);
        Assert.Equal(level + 1, Account.Instance.GetWeaponLevel(weapon.id));
        // The back button is ignored during the animation.
        screen.OnBackButtonClicked();
        SceneObject popUp = Find("One").Find("PopUp")!;
        Assert.False(popUp.IsActive);
        Run(3.9f);
        Assert.True(popUp.IsActive);
        LegacyDialogTests.Picture("weapon-popup");
        Run(3.2f);
        Assert.False(popUp.IsActive);
        Run(3);
        CanvasGroup next = Find("Next").Get<CanvasGroup>()!;
        Assert.Equal(1, next.Alpha, 0.01f);
        LegacyDialogTests.Picture("weapon-next");

        screen.NextButtonClicked();
        Run(4);
        Assert.Equal(0, next.Alpha, 0.01f);
        LegacyDialogTests.Picture("weapon-after");

        SceneObject Find(string name) => screen.Object.FindHereOrBelow(name)!;
    }

    [Fact]
    public void The_older_battle_screen_tells_of_the_points()
    {
        App.Start(
            new AppOptions
            {
                Seed = 5,
                Data = Data,
                Desktop = new TestDesktop(),
            }
        );
        LevelData level = LevelsConfig.Instance.levels.First(l =>
            l.missionType is LevelData.MissionType.Control or LevelData.MissionType.Domination
        );
        QuickMatch.Start($"{level.missionType}", level.id.GetName()!, false, isSeen: true);
        Run(2);
        GameScreen screen = LegacyDialogTests.Make<GameScreen>("GameScreen");
        screen.Init();
        screen.MandatoryInit();
        screen.Enable(0, 0);
        SceneObject b = screen.Object.FindHereOrBelow("Row")!.Find("PointB")!;
        float before = b.Get<UiRect>()!.X;
        for (int i = 0; i < 40; i++)
        {
            screen.LateUpdateScreen();
            App.Frame(0.03f);
        }
        LegacyDialogTests.Picture("older-battle");
        Assert.True(b.IsActive);
        bool isSwat = BattleManager.Instance.LocalCharacter!.GetTeamId() == TeamId.SWAT;
        Assert.Equal(isSwat, b.Get<UiRect>()!.X != before);
    }
}
