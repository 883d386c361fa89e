using System.Numerics;
using Engine;

namespace Game.Tests.Session;

/// <summary>Supplies and late passengers in the airport level. The bots' AI is off, so that they don't interfere.</summary>
public class ScavengingTests : GameTest
{
    private static ScavengingGameLogic Rules => BattleManager.GetGameModeLogic<ScavengingGameLogic>()!;

    private static Game.Character Player(TeamId team) =>
        BattleManager.Instance.Players.Find(p => p.teamId == team)!.ActiveAvatar;

    private static bool IsAnnounced =>
        Rules.CurrentDropOffZone is { syncData.dropoffReady: true } && Rules.LastDroppedSupply == null;

    private static void Start()
    {
        QuickMatch.Start("Scavenging", null, isBot: false);
        while (ClientManager.Instance.State != ClientState.Playing)
            App.Frame(0.03f);
        foreach (BattleManager.Player player in BattleManager.Instance.Players)
            player.aiControlled = false;
    }

    [Fact]
    public void Supplies_come_one_at_a_time_pay_at_the_desk_and_find_their_way_back()
    {
        Start();
        Run(9);
        Assert.False(IsAnnounced);
        Run(2);
        Assert.True(IsAnnounced);
        Run(20);
        PickableItem first = Rules.LastDroppedSupply!;
        ScavengingSupplyArea area = Rules.CurrentDropOffZone!;
        Assert.True(first.Object.IsActive);

        // Items dropped by dead characters return to their spawn area.
        Game.Character fallen = Player(TeamId.GANG),
            carrier = Player(TeamId.SWAT);
        fallen.picker.Pick(first, true);
        Run(1);
        // The time since this first drop doesn't count.
        fallen.picker.Drop(first);
        fallen.picker.Pick(first, true);
        Run(11);
        fallen.Health.SetValue(0, ImpactDealer.Physics, true);
        Run(9);
        Assert.NotInRange(Away(), 0, 5);
        Run(2);
        Assert.InRange(Away(), 0, 5);

        carrier.picker.Pick(first, true);
        Rules.OnDelivered(carrier, first);
        Assert.Equal((0, 20), (BattleManager.Instance.GangScore, BattleManager.Instance.SwatScore));
        Assert.False(first.Object.IsActive);
        Run(38);
        Assert.False(IsAnnounced);
        Run(3);
        Assert.True(IsAnnounced);

        float Away() => Vector3.Distance(first.Object.Position, area.Object.Position);
    }

    [Fact]
    public void A_supply_falls_beside_the_carousel_on_which_its_carrier_died()
    {
        Start();
        Run(31);
        PickableItem supply = Rules.LastDroppedSupply!;
        Game.Character carrier = Player(TeamId.GANG);
        carrier.picker.Pick(supply, true);
        carrier.Teleport(new(-1.5f, 1, 22.5f));
        carrier.Health.SetValue(0, ImpactDealer.Physics, true);
        Run(1);
        Assert.InRange(supply.Object.Position.Y, -0.1f, 0.1f);
        Assert.InRange(Vector3.Distance(supply.Object.Position, new(-1.5f, 0, 22.5f)), 1, 3);
    }

    /// <summary>Walls and shops block the straight path from most of these positions to the area.</summary>
    [Fact]
    public void A_supply_returns_to_its_area_from_anywhere()
    {
        Start();
        Run(31);
        PickableItem supply = Rules.LastDroppedSupply!;
        ScavengingSupplyArea area = Rules.CurrentDropOffZone!;
        Game.Character carrier = Player(TeamId.GANG);
        Vector3 middle = area.Object.Position;
        foreach (AI.NavigationPoint there in AI.NavigationManager.Instance.GetNavigationPoints())
        {
            if (Vector3.Distance(there.Position, middle) < 2 * area.GetRadius())
                continue;
            carrier.Object.Position = there.Position;
            carrier.picker.Pick(supply, true);
            carrier.picker.Drop(supply);
            // The carrier must not pick it up again.
            carrier.Object.Position = middle + new Vector3(0, 0, 12);
            Run(1);
            area.RespawnSupply(supply);
            Run(2);
            Vector3 landed = supply.Object.Position - middle;
            Assert.True(
                landed.Y < 0.5f && new Vector2(landed.X, landed.Z).Length() < area.GetRadius() + 1,
                $"from {there.Position} to {supply.Object.Position}, not to {middle}"
            );
        }
    }

    [Fact]
    public void Who_dies_in_a_supply_area_is_followed_by_a_passenger()
    {
        Start();
        Rules.MaxAliveZombies = 1;
        Game.Character[] passengers =
        [
            .. BattleManager
                .Instance.Players.Where(p => p.teamId == TeamId.ZOMBIE)
                .Select(p => p.ActiveAvatar),
        ];
        Assert.NotEmpty(passengers);
        Assert.DoesNotContain(passengers, p => p.Object.IsActive);
        ScavengingZombieSpawnZone zone = Scenes.Find<ScavengingZombieSpawnZone>()!;

        Kill(TeamId.GANG);
        Run(2.4f);
        Assert.Equal(0, Rules.AliveZombies);
        Run(0.2f);
        Game.Character first = Assert.Single(passengers, p => p.Object.IsActive);
        Assert.Equal((1, false), (Rules.AliveZombies, first.BattleEntity.isTarget));
        Assert.InRange(Vector3.Distance(first.Object.Position, zone.Object.Position), 0, 3);
        Run(Rules.ZombieNotTargetTimeSec);
        Assert.True(first.BattleEntity.isTarget);

        // It runs almost as fast as the heroes that it chases.
        Game.Character prey = Player(TeamId.SWAT);
        prey.Object.Position = first.Object.Position + new Vector3(0, 0, 5.5f);
        first.Player!.aiControlled = true;
        float fastest = 0;
        for (int i = 0; i < 20; i++)
        {
            Vector3 before = first.Object.Position;
            Run(0.09f);
            fastest = MathF.Max(fastest, Vector3.Distance(before, first.Object.Position) / 0.09f);
        }
        Assert.InRange(fastest, 2.5f, 4.8f);

        // The limit is one living passenger at a time.
        Kill(TeamId.SWAT);
        Run(2.7f);
        Assert.Equal(1, Rules.AliveZombies);
        passengers.Single(p => p.Object.IsActive && !p.IsDead).Health.SetValue(0, ImpactDealer.Physics, true);
        Assert.Equal(0, Rules.AliveZombies);

        BattleManager.Instance.DebugFinishBattle(TeamId.GANG);
        Run(0.1f);
        Assert.Equal(10, Game.Meta.MatchDoneEvent.LatestMatchResult.players.Length);

        void Kill(TeamId team)
        {
            Game.Character victim = Player(team);
            victim.Object.Position = zone.Object.Position;
            victim.Health.SetValue(0, ImpactDealer.Physics, true);
        }
    }
}
