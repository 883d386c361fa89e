using System.Numerics;
using Engine;
using Game.Meta;
using Host;
using KNet;

namespace Game.Tests.Online;

/// <summary>This game as a client, and a host in a separate process. Both advance frame by frame, in turns.</summary>
public abstract class OnlineTest() : GameTest(isNetworkStepped: true)
{
    protected const string Mira = "mira";

    /// <summary>Not a multiple of a step, so that most frames interpolate between two states.</summary>
    protected const float FrameTime = 0.025f;

    /// <summary>Metres between a character's positions on host and client.</summary>
    private const float Tolerance = 0.3f;

    /// <summary>Seconds.</summary>
    private const float LongestMatch = 600;

    private readonly List<string> _hostErrors = [];
    private BattleManager? _heard;

    protected HostProcess Host { get; private set; } = null!;
    private protected BadNetwork Road { get; private set; } = null!;
    private protected Comparison Seen { get; } = new();

    /// <summary>Kills as the host counted them and as the client received them.</summary>
    protected List<Kill> HostKills { get; } = [];
    protected List<Kill> ClientKills { get; } = [];

    protected static ClientManager Session => ClientManager.Instance;
    protected static BattleManager Battle => BattleManager.Instance;

    /// <summary>Joins through matchmaking or, if the plan has no roster, as a guest of a test server.</summary>
    /// <param name="before">Runs after the host has started and before the client connects.</param>
    protected void Join(MatchPlan plan, double loss = 0, int delay = 0, int jitter = 0, Action? before = null)
    {
        Host = new(plan);
        before?.Invoke();
        Road = new(Host.Port, loss, delay, jitter);
        Seen.HasLoss = loss > 0;
        LaunchParams.Init(offline: plan.Roster.Length == 0, server: false);
        Account.Instance.PlayerId = Mira;
        if (LaunchParams.Offline)
            Session.StartClient("", "127.0.0.1", Road.Port);
        else
            Session.EnterOnlineMatchAsSpectator(
                Host.Matches[0],
                new MatchSession
                {
                    playerSessionId = MatchPlan.SessionOf(Mira),
                    host = "127.0.0.1",
                    port = Road.Port,
                }
            );
        PlayUntil(() => Session.State == ClientState.Playing, 10);
    }

    protected void Frame(float seconds = FrameTime)
    {
        HostProcess.Report report = Host.RunTo(Clock.Real + seconds);
        Seen.Add(report.Moments);
        HostKills.AddRange(report.Kills);
        _hostErrors.AddRange(report.Errors);
        Road.Carry(Clock.Real);
        App.Frame(seconds);
        Road.Carry(Clock.Real);
        if (Session.State is not (ClientState.Playing or ClientState.PlayingFinishedGame))
            return;
        if (_heard != Battle)
        {
            _heard = Battle;
            Seen.BeginAnew();
            Battle.KillTrigger!.OnTrigger += msg =>
            {
                TriggerKillComponent.TriggerKillMessage kill = (TriggerKillComponent.TriggerKillMessage)msg;
                ClientKills.Add(Kill.Of(kill.damageDealer, kill.victim));
            };
        }
        if (!Road.IsCut && NetworkEnviroment.World.ShownTime is > 0 and var time)
            Seen.Compare(Moment.Take(time));
    }

    /// <summary>The player attacks the nearest enemy and uses all abilities.</summary>
    /// <param name="steer">Controls the player instead.</param>
    protected void PlayUntil(Func<bool> isDone, float limit, Action<Game.Character>? steer = null)
    {
        for (double end = Clock.Real + limit; !isDone(); Frame())
        {
            if (Clock.Real > end)
                Assert.Fail($"still {Session.State}\n{string.Join('\n', Errors.Take(5))}");
            if (Session.State == ClientState.Playing && Battle.LocalCharacter is { IsDead: false } own)
                (steer ?? Fight)(own);
        }
    }

    protected void Play(float seconds, Action<Game.Character>? steer = null)
    {
        double end = Clock.Real + seconds;
        PlayUntil(() => Clock.Real >= end, seconds + 1, steer);
    }

    /// <summary>The length depends on the bots and the rules of the mode.</summary>
    protected void PlayToTheEnd()
    {
        PlayUntil(() => Session.State == ClientState.PlayingFinishedGame, LongestMatch);
        Play(2);
        Moment host = Seen.LastOfHost;
        Assert.NotEqual(TeamId.NONE, host.Winner);
        Assert.Equal(
            (host.Winner, host.GangScore, host.SwatScore),
            (Battle.WinnerTeam, Battle.GangScore, Battle.SwatScore)
        );
        Assert.True(HostKills.Count > 10, "hardly a fight");
    }

    private protected void AssertAgreement(Comparison seen)
    {
        AssertNone(Errors);
        AssertNone(seen.Disagreements);
        string figures = $"{seen.Places} places compared, the worst is {seen.Worst}";
        Assert.True(seen.Places > 1000 && seen.Worst.Distance <= Tolerance, figures);
    }

    private static void Fight(Game.Character own)
    {
        Vector3 way = Battle
            .Characters.Where(c => c.Object.IsActive && !c.IsDead && c.GetTeamId() != own.GetTeamId())
            .Select(c => c.Object.Position - own.Object.Position)
            .DefaultIfEmpty()
            .MinBy(w => w.Length());
        long beat = Clock.Frame % 200;
        Session.SendInput(
            new()
            {
                speed = 1,
                // Strafing gets the character round most corners.
                strafe = Clock.Frame / 120 % 3 - 1,
                direction = (float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) + 360) % 360,
            },
            new()
            {
                firstAbilityButton = beat == 0,
                secondAbilityButton = beat == 70,
                dashButton = beat == 140,
            }
        );
    }

    /// <summary>Fails with all of the lines: the test framework would truncate them.</summary>
    protected static void AssertNone(IEnumerable<string> lines) =>
        Assert.False(lines.Any(), string.Join('\n', lines.Take(10)));

    /// <summary>Errors logged by client and host.</summary>
    protected IEnumerable<string> Errors =>
        Logged
            .Where(line => line.Kind >= LogKind.Error)
            .Select(line => line.Kind == LogKind.Exception ? $"{line.Text}\n{line.Trace}" : line.Text)
            .Concat(_hostErrors.Select(text => $"Host: {text}"))
            .Distinct();

    public override void Dispose()
    {
        Host?.Dispose();
        Road?.Dispose();
        base.Dispose();
    }
}
