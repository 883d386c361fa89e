using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The CPU time of the calling thread, independent of the load of the machine.</summary>
public static partial class ProcessorTime
{
    private const int ThisThread = 3;

    private struct Time
    {
        public nint Seconds;
        public nint Nanoseconds;
    }

    /// <summary>Falls back to elapsed time where the system doesn't report CPU time.</summary>
    public static double Seconds =>
        OperatingSystem.IsLinux() && GetTime(ThisThread, out Time time) == 0
            ? time.Seconds + time.Nanoseconds * 1e-9
            : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Time time);
}
