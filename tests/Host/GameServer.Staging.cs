using Player = Game.BattleManager.Player;

namespace Host;

// What tests don't want to wait for.
public sealed partial class GameServer
{
    private IEnumerable<Player> Humans => _battle.Players.Where(player => !player.isBot);

    /// <summary>Puts the human players at the door of a seat, where nothing can hurt them.</summary>
    public void BringTo(int seatId)
    {
        Controllable seat = World.GetObject<Controllable>(seatId)!;
        seat.Root.IsActive = true;
        List<ControllableEntrance> doors = [];
        seat.Root.GetAll(doors, Search.Below, true);
        foreach (Player player in Humans)
        {
            _battle.HandlePlayerRespawn(
                player.ActiveAvatar,
                player,
                doors.First(d => d.Controllable == seat).Object
            );
            player.ActiveAvatar.Health.GodMode = true;
        }
    }

    public void KillHumans()
    {
        foreach (Player player in Humans)
        {
            Character enemy = _battle.Players.First(other => other.teamId != player.teamId).ActiveAvatar;
            player.ActiveAvatar.Health.SetValue(0, new(enemy, null, DamageType.AssaultRifle));
        }
    }
}
