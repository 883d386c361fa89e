using System.Runtime.CompilerServices;
using System.Text.Json;
using Engine;
using Game.Meta;
using Game.Tests.KNet;
using Host;
using KNet;

namespace Game.Tests.Online;

/// <summary>The second player of a host's roster, in a second game, who walks in circles.</summary>
internal sealed class SecondPlayer : IDisposable
{
    public const string Id = "otto";

    private static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    private readonly SecondGame _game = new();
    private readonly Func<float, string?> _frame;

    public SecondPlayer(string data, HostProcess host)
    {
        _frame = Get<Func<float, string?>>(nameof(Over.Frame));
        Errors = Get<Func<string, string, int, List<string>>>(nameof(Over.Join))(
            data,
            JsonSerializer.Serialize(host.Matches[1], Form),
            host.Port
        );
    }

    public List<string> Errors { get; }

    /// <returns>The state that the client shows; null before it plays.</returns>
    public Moment? Frame(float seconds) =>
        _frame(seconds) is { } shown ? JsonSerializer.Deserialize<Moment>(shown, Form) : null;

    public void Dispose() => Get<Action>(nameof(Over.Leave))();

    private T Get<T>(string method)
        where T : Delegate => _game.Get<T>(typeof(Over), method);

    /// <summary>Runs in the second game.</summary>
    private static class Over
    {
        public static List<string> Join(string data, string match, int port)
        {
            RuntimeHelpers.RunModuleConstructor(typeof(AbstractEnum).Module.ModuleHandle);
            App.Start(
                new AppOptions
                {
                    Seed = 2,
                    Data = data,
                    IsNetworkStepped = true,
                }
            );
            List<string> errors = [];
            Log.Written += line =>
            {
                if (line.Kind >= LogKind.Error)
                    errors.Add(line.Text);
            };
            LaunchParams.Init(offline: false, server: false);
            Account.Instance.PlayerId = Id;
            ClientManager.Instance.EnterOnlineMatchAsSpectator(
                JsonSerializer.Deserialize<MatchInfo>(match, Form)!,
                new MatchSession
                {
                    playerSessionId = MatchPlan.SessionOf(Id),
                    host = "127.0.0.1",
                    port = port,
                }
            );
            return errors;
        }

        public static string? Frame(float seconds)
        {
            App.Frame(seconds);
            ClientManager session = ClientManager.Instance;
            if (session.State != ClientState.Playing || NetworkEnviroment.World.ShownTime <= 0)
                return null;
            session.SendInput(new() { speed = 1, direction = (float)Clock.Real * 40 % 360 }, default);
            return JsonSerializer.Serialize(Moment.Take(NetworkEnviroment.World.ShownTime), Form);
        }

        public static void Leave()
        {
            NetworkEnviroment.World.Shutdown();
            NetworkEnviroment.Shutdown();
        }
    }
}
