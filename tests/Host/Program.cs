using System.Diagnostics;
using System.Runtime.CompilerServices;
using Host;

// A game server for tests, benchmarks and developers, which exits after one match. With the argument "meta" it is a meta
// server, which starts game servers itself and runs until it is stopped.
switch (args)
{
    case [HostProcess.Word]:
        HostProcess.Obey();
        return 0;
    case ["meta", var text] when int.TryParse(text, out int port):
        Administer(port);
        return 0;
    case [var level, var text] when int.TryParse(text, out int port):
        return Serve(
            new()
            {
                Level = level,
                Port = port,
                IsStepped = false,
                Seed = null,
            }
        );
    default:
        Console.Error.WriteLine("host LEVEL PORT\nhost meta PORT");
        return 2;
}

static void Administer(int port)
{
    using ScratchFolder data = new();
    RuntimeHelpers.RunModuleConstructor(typeof(AbstractEnum).Module.ModuleHandle);
    App.Start(new AppOptions { Data = data.Path });
    LaunchParams.Init(offline: false, server: false);
    // Long enough to press Play in two windows.
    using MetaServer server = new(new() { IsStepped = false, Seed = null }, port) { SearchTime = 5 };
    Console.WriteLine($"Players may come to {server.Address}");
    for (Stopwatch clock = Stopwatch.StartNew(); ; Thread.Sleep(10))
    {
        App.Frame((float)(clock.Elapsed.TotalSeconds - Clock.Real));
        server.Step();
    }
}

static int Serve(MatchPlan plan)
{
    ServerManager.OnServerDebugInfo += Console.WriteLine;
    GameServer server;
    try
    {
        server = new(plan);
    }
    catch (IOException e)
    {
        Console.Error.WriteLine(e.Message);
        return 1;
    }
    using (server)
    {
        Stopwatch clock = Stopwatch.StartNew();
        for (int steps = 0; !server.IsDone; steps++)
        {
            Thread.Sleep(Math.Max(0, (int)(steps * GameServer.StepTime * 1000 - clock.ElapsedMilliseconds)));
            server.Step();
        }
    }
    return 0;
}
