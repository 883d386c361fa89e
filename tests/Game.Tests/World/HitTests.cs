using System.Numerics;
using Engine;

namespace Game.Tests.World;

public class HitTests : Field
{
    private static (ColliderMaterial, Game.Health) Target(Vector3 at, int health = 1000)
    {
        SceneObject o = new("Target") { Position = at, IsActive = false };
        Game.Health its = o.Add<Game.Health>();
        its.SetMaxValue(health);
        Set(its, "_value", health);
        Set(its, "_armorMultiplier", 1f);
        o.Add<Box>();
        ColliderMaterial material = o.Add<ColliderMaterial>();
        Set(material, "_health", its);
        o.IsActive = true;
        return (material, its);
    }

    [Theory]
    [InlineData(30, 1, false, 24)]
    [InlineData(30, 1, true, 30)]
    [InlineData(7, 0.5f, true, 3)]
    public void Bullets_lose_to_armour(int damage, float multiplier, bool pierces, int lost)
    {
        (ColliderMaterial material, Game.Health health) = Target(Middle);
        Set(material, "_bulletDamageMultiplier", multiplier);
        material.HandleBulletHitDamage(default, damage, new(null, null, DamageType.SMG, pierces));
        Assert.Equal(1000 - lost, health.GetValue());
        material.ReceiveBulletDamage = false;
        material.HandleBulletHitDamage(default, damage, new(null, null, DamageType.SMG, pierces));
        Assert.Equal(1000 - lost, health.GetValue());
    }

    [Theory]
    [InlineData(4, 6)]
    [InlineData(15, 0)]
    [InlineData(-1, 0)]
    public void Bullets_pay_to_pass(int density, int left)
    {
        (ColliderMaterial material, _) = Target(Middle);
        Set(material, "_density", density);
        int budget = 10;
        material.ModifyDensity(ref budget);
        Assert.Equal(left, budget);
    }

    [Fact]
    public void A_blast_hurts_each_once_by_its_nearest_part_and_never_heals()
    {
        (ColliderMaterial near, Game.Health health) = Target(Middle);
        // A second collider, far out, that the blast touches first.
        SceneObject arm = new("Arm", near.Object) { LocalPosition = new(6, 0, 0), IsActive = false };
        arm.Add<Box>();
        ColliderMaterial far = arm.Add<ColliderMaterial>();
        Set(far, "_health", health);
        arm.IsActive = true;
        HashSet<object> used = [];
        Vector3 at = Middle + new Vector3(8.5f, 0, 0);
        foreach (ColliderMaterial material in new[] { far, near })
            material.HandleExplosionDamage(at, 100, 4, used, ImpactDealer.Physics, false, 0, 0);
        // Half-way between the rim and the centre of the blast.
        Assert.Equal(1000 - 65, health.GetValue());

        Set(health, "_value", 20);
        near.HandleExplosionDamage(Middle, 100, 4, [], ImpactDealer.Physics, false, 30, 0);
        Assert.Equal(20, health.GetValue());
        Set(health, "_value", 40);
        near.HandleExplosionDamage(Middle, 100, 4, [], ImpactDealer.Physics, false, 30, 0);
        Assert.Equal(30, health.GetValue());
        near.Object.DestroyNow();
        Assert.Empty(health.DamageReceivers);
    }

    [Fact]
    public void Blame_passes_from_who_pushes_to_what_is_hit()
    {
        SceneObject crate = new("Crate") { Position = Middle + new Vector3(0, 4, 0), IsActive = false };
        crate.Add<Body>().Mass = 50;
        Box box = crate.Add<Box>();
        RigidbodyMaterial blame = crate.Add<RigidbodyMaterial>();
        crate.IsActive = true;
        Assert.Null(blame.ImpactDealer);
        blame.ImpactDealer = new(Hero, null, DamageType.SMG);
        Assert.Equal(Hero, box.GetImpactDealer().character);
        Assert.Equal(DamageType.Physics, box.GetDamageType());

        (ColliderMaterial victim, Game.Health health) = Target(Middle + new Vector3(0, 0.5f, 0));
        victim.Object.IsActive = false;
        victim.Object.Add<Body>().IsKinematic = true;
        CollisionRigidbody forwarder = victim.Object.Add<CollisionRigidbody>();
        victim.Object.IsActive = true;
        forwarder.AddCollisionEnterHandler(c => Assert.Equal(box, c.Other));
        ColliderMaterial second = victim.Object.Add<ColliderMaterial>();
        Set(second, "_health", health);
        Set(second, "_receiveCollisionDamage", true);
        Set(second, "_collisionForceMultiplier", 0.01f);
        int told = 0;
        second.OnHandleCollisionForce += (_, info) =>
        {
            told++;
            Assert.Null(info.impactDealer.character);
            Assert.True(info.force > 1000, $"force {info.force}");
        };
        Wait(1.2f);
        Assert.Equal(1, told);
        Assert.True(health.GetValue() < 1000);
        Wait(4.5f);
        Assert.Null(blame.ImpactDealer);
    }
}
