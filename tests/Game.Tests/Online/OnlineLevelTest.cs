using System.Numerics;
using Engine;
using KNet;

namespace Game.Tests.Online;

/// <summary>
/// A client sees every mode, hero and vehicle as the host does. The levels are divided between two classes, because
/// <c>./test</c> runs classes in parallel and these take long.
/// </summary>
public abstract class OnlineLevelTest : OnlineTest
{
    /// <summary>Ten heroes play in each match, so that the cases together cover every hero several times.</summary>
    protected void PlayOn(string level, int firstHero)
    {
        Join(
            new()
            {
                Level = level,
                Roster = [Mira],
                FirstHero = firstHero,
            }
        );
        NetworkIdentity[] identities = Utils.SceneObjectUtils.FindAllObjects<NetworkIdentity>();
        Assert.NotEmpty(identities);
        AssertNone(
            identities
                .Where(i => i.objectId == NetworkIdentity.NoId)
                .Select(i => $"{i.Object.Name} has no id: its root is switched off")
        );
        Play(2);
        // Passengers need a driver; guns are tested while their vehicle is still in the open.
        IEnumerable<Controllable> seats = NetworkEnviroment
            .World.GetComponents<Controllable>()!
            .Where(s => s is not PassengerSeat);
        foreach (
            Controllable seat in seats.DistinctBy(s => (s.Type, s.GetType())).OrderBy(s => s is DriverSeat)
        )
            Ride(seat);
        PlayUntil(() => Clock.Real > 40 || Session.State != ClientState.Playing, 40);
        AssertAgreement(Seen);
    }

    private void Ride(Controllable seat)
    {
        PlayUntil(() => Battle.IsLocalPlayerAlive, 30);
        Host.BringTo(seat.NetworkIdentity!.objectId);
        Play(0.5f, _ => Session.SendInput(default, default));
        Game.Character own = Battle.LocalCharacter!;
        Session.SendInput(default, new() { contextButton = true });
        Play(3, _ => { });
        Assert.True(own.controllable.sync.isInside, $"stays outside {seat.Object.Name} of {seat.Root.Name}");
        seat = own.CurrentControllable!;
        Vector3 start = seat.Root.Position;
        Play(2, _ =>
            Session.SendInput(
                new() { speed = 1, direction = seat.Root.Angles.Y },
                new() { firstAbilityButton = seat is not DriverSeat }
            )
        );
        Assert.True(
            seat is not DriverSeat || Vector3.Distance(start, seat.Root.Position) > 1,
            $"{seat.Root.Name} stands"
        );
        Play(1, _ => Session.SendInput(default, default));
        Session.SendInput(default, new() { contextButton = true });
        PlayUntil(() => own.CurrentControllable == null, 8, _ => { });
    }
}
