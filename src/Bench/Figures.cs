namespace Bench;

/// <summary>The quick figures, a line each.</summary>
static class Figures
{
    public static void Print()
    {
        // One after the other: side by side they would slow each other.
        foreach (var match in Ask<MatchSpeed>())
        {
            Print("match speed", match.Speed, "times real time");
            Print("match garbage", match.Garbage, "bytes a step");
        }
        foreach (var work in Ask<FrameWork>())
        {
            Print("frame work", work.Mean, "ms");
            Print("frame work, slow frames", work.Worst, "ms");
            Print("frame garbage", work.Garbage, "bytes");
        }
        foreach (var lobby in Ask<Windowed.Lobby>())
        {
            Print("lobby ready", lobby.Seconds, "s");
            Print("lobby ready, work", lobby.Effort, "s of one core");
        }
        foreach (var memory in Ask<Windowed.Memory>())
            Print("memory", memory.Megabytes, "MB");
        PrintNetwork();
    }

    static void PrintNetwork()
    {
        string meeting = Path.GetTempFileName();
        var host = Job.Ask<Online.Host>(nameof(Online.Host), meeting);
        foreach (var client in Job.Ask<Online.Client>(nameof(Online.Client), meeting).Result)
        {
            Print("client traffic, down", client.Down / 1000, "KB a second");
            Print("client traffic, up", client.Up / 1000, "KB a second");
            Print("packet read", client.ReadPacket, "µs");
        }
        foreach (var server in host.Result)
            Print("packet write", server.WritePacket, "µs");
    }

    static List<T> Ask<T>() => Job.Ask<T>(typeof(T).Name).Result;

    static void Print(string name, double value, string unit) =>
        Console.WriteLine($"{name}: {value:0.##} {unit}");
}
