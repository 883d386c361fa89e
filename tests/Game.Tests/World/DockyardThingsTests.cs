using System.Numerics;
using Engine;

namespace Game.Tests.World;

public class DockyardThingsTests : Field
{
    [Fact]
    public void The_case_waits_under_its_dome_and_changes_hands()
    {
        PickableItem item = Scenes.Find<PickableItem>()!;
        Vector3 home = item.Object.Position;
        Game.Health dome = BattleManager.GetGameModeLogic<DeathmatchGameLogic>()!.ObjectProtectingCrystal!;
        Hero.Object.Position = home + new Vector3(-1.7f, 0, 0);
        Wait(0.5f);
        Assert.Null(item.syncData.collector);

        dome.SetValue(0, new(Hero, null, DamageType.SMG));
        Wait(0.2f);
        Assert.False(dome.Object.IsActive);
        Hero.Object.Position = home with { Y = 0 };
        Wait(0.2f);
        Assert.Equal(item, Hero.picker.GetItem(PickableItemType.MoneyCase));
        Assert.False(item.Object.IsActive);
        Assert.Equal(TeamId.GANG, item.syncData.team);

        Hero.Object.Position = new(-24, 0, 6);
        Wait(0.1f);
        Hero.Health.SetImmune(0);
        Hero.Health.SetValue(0, new(Enemy, null, DamageType.SMG));
        Wait(2);
        Assert.Null(item.syncData.collector);
        Assert.InRange(item.Object.Position.Y, -0.05f, 0.5f);
        Assert.InRange(Vector3.Distance(item.Object.Position, new(-24, 0, 6)), 0, 2);
        Enemy.Object.Position = item.Object.Position with { Y = 0 };
        Wait(0.2f);
        Assert.Equal(TeamId.SWAT, item.syncData.team);
        Assert.NotNull(Enemy.picker.GetItem(PickableItemType.MoneyCase));
    }

    [Fact]
    public void Barrels_set_each_other_off_in_the_name_of_who_shot()
    {
        SceneObject first = Put("props/Barrel", Middle),
            second = Put("props/Barrel", Middle + new Vector3(2, 0, 0)),
            far = Put("props/Barrel", Middle + new Vector3(9, 0, 0));
        Enemy.Object.Position = Middle + new Vector3(3.5f, 0, 0);
        Enemy.Health.SetImmune(0);
        Wait(0.3f);
        int before = Enemy.Health.GetValue();
        first.Get<Game.Health>()!.SetValue(0, new(Hero, null, DamageType.SMG));
        Wait(0.6f);
        Assert.False(first.IsActive);
        Assert.False(second.IsActive);
        Assert.True(far.IsActive);
        Assert.True(Enemy.Health.GetValue() < before);
        Assert.Equal(Hero, Enemy.Health.ImpactDealer.character);
    }
}
