namespace Bench;

/// <summary>Runs all benchmarks and prints one line for each result.</summary>
internal static class Benchmarks
{
    public static void Print()
    {
        // Sequentially, because parallel benchmarks would slow each other down.
        foreach (MatchSpeed match in Ask<MatchSpeed>())
        {
            Print("match speed", match.Speed, "times real time");
            Print("match garbage", match.Garbage, "bytes per step");
        }
        foreach (FrameCost work in Ask<FrameCost>())
        {
            Print("frame work", work.Mean, "ms");
            Print("frame work, slow frames", work.Worst, "ms");
            Print("frame garbage", work.Garbage, "bytes");
        }
        foreach (WindowBenchmarks.Lobby lobby in Ask<WindowBenchmarks.Lobby>())
        {
            Print("lobby ready", lobby.Seconds, "s");
            Print("lobby ready, work", lobby.CpuSeconds, "s of one core");
        }
        foreach (WindowBenchmarks.FrameRate rate in Ask<WindowBenchmarks.FrameRate>())
        {
            Print("frames in the lobby", rate.Lobby, "per second");
            Print("frames in battle", rate.Battle, "per second");
            Print($"frames in battle, slowest level ({rate.SlowestLevel})", rate.SlowestBattle, "per second");
        }
        foreach (WindowBenchmarks.Memory memory in Ask<WindowBenchmarks.Memory>())
            Print("memory", memory.Megabytes, "MB");
        foreach (WindowBenchmarks.LongMemory memory in Ask<WindowBenchmarks.LongMemory>())
            Print("memory after all levels", memory.Megabytes, "MB");
        foreach (OnlineTraffic online in Ask<OnlineTraffic>())
        {
            Print("client traffic, down", online.Down / 1000, "KB per second");
            Print("client traffic, up", online.Up / 1000, "KB per second");
            Print("packet write", online.WritePacket, "µs");
            Print("packet read", online.ReadPacket, "µs");
        }
        foreach (HostCost host in Ask<HostCost>())
            Print("host with ten players", host.Work, "ms per second");
    }

    private static List<T> Ask<T>() => BenchmarkProcess.Ask<T>(typeof(T).Name).Result;

    private static void Print(string name, double value, string unit) =>
        Console.WriteLine($"{name}: {value:0.##} {unit}");
}
