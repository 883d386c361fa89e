using Host;
using KNet;

namespace Game.Tests.Online;

/// <summary>Whole matches between a host with nine bots and a client.</summary>
public sealed class OnlineMatchTests : OnlineTest
{
    [Fact]
    public void Host_and_client_play_a_match_to_its_end()
    {
        Join(new());
        Assert.Equal(
            9,
            Battle
                .Characters.Where(c => c.battleLogic.isBot)
                .DistinctBy(c => c.battleLogic.playerIndex)
                .Count()
        );
        int killScreens = 0;
        Session.OnShowKillScreen += _ => killScreens++;
        PlayToTheEnd();

        Assert.Equal(Sorted(HostKills), Sorted(ClientKills));
        int[] own = [.. Battle.Characters.Where(c => c.battleLogic.isLocal).Select(NetworkIdentity.IdOf)];
        Assert.Equal(HostKills.Count(kill => own.Contains(kill.Victim)), killScreens);
        AssertAgreement(Seen);
    }

    /// <summary>Each of the ten players brings three heroes, and no level needs more object ids than this one.</summary>
    [Fact]
    public void They_do_so_on_a_bad_network_with_as_many_players_as_fit()
    {
        string[] others = [.. Enumerable.Range(2, 9).Select(i => $"player{i}")];
        Join(new() { Level = "LostLuggage", Roster = [Mira, .. others] }, loss: 0.05, delay: 100, jitter: 30);
        PlayToTheEnd();

        Assert.Equal(Sorted(HostKills), Sorted(ClientKills));
        AssertAgreement(Seen);
    }

    private static List<Kill> Sorted(List<Kill> kills) =>
        [.. kills.OrderBy(k => (k.Victim, k.Killer, k.Cause))];
}
