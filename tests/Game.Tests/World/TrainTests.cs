using System.Numerics;
using Engine;

namespace Game.Tests.World;

public class TrainTests : Field
{
    [Fact]
    public void Does_not_brake_for_people()
    {
        SceneObject train = Put("hazards/Train", Middle);
        TrainLogic logic = train.Get<TrainLogic>()!;
        Box hull = train.GetBelow<Box>()!;
        (hull.Size, hull.Centre) = (new(2, 2.6f, 8), new(0, 1.3f, 0));
        Set(logic, "_startPosition", new Vector3(0, 0, -40));
        Set(logic, "_finalPosition", new Vector3(0, 0, 40));
        Set(logic, "<MoveTime>k__BackingField", 4f);
        Set(logic, "<CurrentStartTime>k__BackingField", 0f);
        Enemy.Object.Position = Middle + new Vector3(0.3f, 0, 0);
        Enemy.Health.SetImmune(0);
        // Whoever hits it with a bullet isn't to blame for those whom it runs over.
        hull.GetMaterial()!.HandleBulletHitForce(new() { Collider = hull }, null, default, Hero, false);
        Wait(4.5f);
        Assert.True(Enemy.IsDead);
        Assert.Equal(
            (null, DamageType.Train),
            (Enemy.Health.ImpactDealer.character, Enemy.Health.ImpactDealer.damageType)
        );
    }
}
