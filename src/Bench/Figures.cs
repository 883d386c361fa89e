namespace Bench;

/// <summary>The quick figures, a line each.</summary>
static class Figures
{
    public static void Print()
    {
        foreach (var match in Job.Ask<MatchSpeed>(nameof(MatchSpeed)).Result)
        {
            Print("match speed", match.Speed, "times real time");
            Print("match garbage", match.Garbage, "bytes a step");
        }
    }

    static void Print(string name, double value, string unit) =>
        Console.WriteLine($"{name}: {value:0.##} {unit}");
}
