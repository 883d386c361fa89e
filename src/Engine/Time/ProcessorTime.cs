using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How long the processor has worked for the calling thread, whatever else the machine does.</summary>
public static partial class ProcessorTime
{
    private const int ThisThread = 3;

    private struct Time
    {
        public nint Seconds;
        public nint Nanoseconds;
    }

    /// <summary>Where the system doesn't tell, the time that went by.</summary>
    public static double Seconds =>
        OperatingSystem.IsLinux() && GetTime(ThisThread, out var time) == 0
            ? time.Seconds + time.Nanoseconds * 1e-9
            : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Time time);
}
