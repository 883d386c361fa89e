using System.Diagnostics;
using System.Text.Json;
using Game.Meta;

namespace Host;

/// <summary>
/// A game server in a separate process that advances only on command, so that a match runs as fast as possible and its
/// result doesn't depend on the machine's speed. Commands and responses are lines of JSON.
/// </summary>
public sealed class HostProcess : IDisposable
{
    public const string Word = "--stepped";

    private static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    private readonly Process _process;
    private readonly Task<string> _log;

    /// <param name="Matches">The match as the meta server would describe it to each player of the roster.</param>
    public sealed record Welcome(int Port, MatchInfo[] Matches);

    /// <summary>What happened since the last command.</summary>
    /// <param name="Writing">Processor time in seconds spent on writing packets so far.</param>
    /// <param name="Result">A player's match result, if the command asked for it.</param>
    public sealed record Report(
        List<Moment> Moments,
        List<Kill> Kills,
        List<string> Errors,
        double Writing,
        int Packets,
        byte[]? Result = null
    );

    private sealed record Order(
        double Until,
        TeamId Winner = TeamId.NONE,
        int? Seat = null,
        bool IsDeadly = false,
        Deed? Deed = null,
        string? Prop = null,
        Incident? Incident = null,
        byte[]? Account = null
    );

    public HostProcess(MatchPlan plan)
    {
        _process = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(HostProcess).Assembly.Location, Word])
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        _log = _process.StandardError.ReadToEndAsync();
        (Port, Matches) = Ask<Welcome>(plan);
    }

    public int Port { get; }
    public MatchInfo[] Matches { get; }

    /// <summary>Advances the host to a time, in seconds since its start.</summary>
    public Report RunTo(double seconds) => Ask<Report>(new Order(seconds));

    /// <summary>Ends the battle at once; this team wins if no team has yet.</summary>
    public void Finish(TeamId winner) => Ask<Report>(new Order(0, winner));

    /// <summary>Teleports the human players to the entrance of a seat, given by its object id.</summary>
    public void BringTo(int seat) => Ask<Report>(new Order(0, Seat: seat));

    /// <summary>Has an enemy kill the human players.</summary>
    public void KillHumans() => Ask<Report>(new Order(0, IsDeadly: true));

    /// <summary>Destroys the next intact prop of this name.</summary>
    public void Break(string prop) => Ask<Report>(new Order(0, Prop: prop));

    /// <summary>Has a hero use an ability or trait.</summary>
    public void Perform(Deed deed) => Ask<Report>(new Order(0, Deed: deed));

    public void Stage(Incident incident) => Ask<Report>(new Order(0, Incident: incident));

    /// <summary>Computes a player's rewards for the finished match.</summary>
    /// <param name="account">The account before the match. Not modified.</param>
    public MatchDoneEvent GetResult(Game.Meta.Account account)
    {
        MatchDoneEvent result = new();
        result.List(new Wire(Ask<Report>(new Order(0, Account: Pack(account))).Result!));
        return result;
    }

    private static byte[] Pack(IWired message)
    {
        using MemoryStream bytes = new();
        message.List(new Wire(bytes));
        return bytes.ToArray();
    }

    private static byte[] Pay(byte[] packed)
    {
        Game.Meta.Account account = new(),
            before = new();
        account.List(new Wire(packed));
        before.List(new Wire(packed));
        return Pack(new OfflineServer(account).FinishMatch(BattleManager.Instance, before));
    }

    public void Dispose()
    {
        _process.StandardInput.Close();
        _process.WaitForExit();
        _process.Dispose();
    }

    private T Ask<T>(object order)
    {
        _process.StandardInput.WriteLine(JsonSerializer.Serialize(order, Form));
        return JsonSerializer.Deserialize<T>(
            _process.StandardOutput.ReadLine()
                ?? throw new IOException($"The host has ended:\n{_log.Result}"),
            Form
        )!;
    }

    /// <summary>The command loop of the host process. Returns at the end of the input.</summary>
    internal static void Obey()
    {
        TextWriter reports = Console.Out;
        Console.SetOut(Console.Error);
        List<Moment> moments = [];
        List<Kill> kills = [];
        List<string> errors = [];
        Log.Written += line =>
        {
            if (line.Kind >= LogKind.Error)
                errors.Add(line.Kind == LogKind.Exception ? $"{line.Text}\n{line.Trace}" : line.Text);
        };

        MatchPlan plan = JsonSerializer.Deserialize<MatchPlan>(Console.ReadLine()!, Form)!;
        using GameServer server = new(plan);
        BattleManager battle = BattleManager.Instance;
        server.OnCapture += () => moments.Add(Moment.Take(NetworkEnviroment.TimeManager.CurrentTime));
        battle.OnBattleStarted += () =>
        {
            foreach (Character character in battle.Characters)
                character.Health.onDeath += death =>
                {
                    if (!battle.IsGameFinished)
                        kills.Add(Kill.Of(death.damageDealer, character));
                };
        };
        Tell(new Welcome(server.Port, [.. plan.Roster.Select(server.Describe)]));

        double opened = Clock.Now;
        while (Console.ReadLine() is { } line)
        {
            Order order = JsonSerializer.Deserialize<Order>(line, Form)!;
            if (order.Winner != TeamId.NONE)
                battle.DebugFinishBattle(order.Winner);
            if (order.Seat is { } seat)
                server.BringTo(seat);
            if (order.IsDeadly)
                server.KillHumans();
            if (order.Deed is { } deed)
                server.Perform(deed);
            if (order.Prop is { } prop)
                GameServer.Break(prop);
            if (order.Incident is { } incident)
                GameServer.Stage(incident);
            while (Clock.Now < opened + order.Until)
                server.Step();
            Tell(
                new Report(
                    moments,
                    kills,
                    errors,
                    server.Writing,
                    NetworkEnviroment.Info.OutTraffic.Packets,
                    order.Account is { } account ? Pay(account) : null
                )
            );
            // The caller doesn't read the response to a command that advances no time.
            if (order.Until == 0)
                continue;
            moments.Clear();
            kills.Clear();
            errors.Clear();
        }

        void Tell(object report) => reports.WriteLine(JsonSerializer.Serialize(report, Form));
    }
}
