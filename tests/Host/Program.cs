using System.Diagnostics;
using Host;

// A game server for tests, the bench and developers: one match, then it ends.
switch (args)
{
    case [HostProcess.Word]:
        HostProcess.Obey();
        return 0;
    case [var level, var text] when int.TryParse(text, out int port):
        Serve(
            new()
            {
                Level = level,
                Port = port,
                IsStepped = false,
                Seed = null,
            }
        );
        return 0;
    default:
        Console.Error.WriteLine("host LEVEL PORT");
        return 2;
}

static void Serve(MatchPlan plan)
{
    using GameServer server = new(plan);
    var clock = Stopwatch.StartNew();
    for (int steps = 0; !server.IsDone; steps++)
    {
        Thread.Sleep(Math.Max(0, (int)(steps * GameServer.StepTime * 1000 - clock.ElapsedMilliseconds)));
        server.Step();
    }
}
