/*
 * Reports the server's memory and then one PlayerStats record per player, at most ten, preceded by
 * their count. The outer List handles the count and the size of the list, and each record lists
 * its own fields.
 */
using System.Runtime.InteropServices;
using KNet;

namespace Game;

/// <summary>How the server and its players fare, for developers.</summary>
public sealed class ServerPlayerStatsMessage() : AbstractMessage(GameMessageType.ServerPlayerStats)
{
    private const int MaxPlayers = 10;

    public readonly List<PlayerStats> players = [];
    public int MemoryUsedOnServerMB;

    public struct PlayerStats : IRecord
    {
        public string Name;
        public int NumKills,
            NumDeaths,
            NumReconnects;
        public int LatencyMin,
            LatencyMax,
            LatencyAvg100,
            LatencyLatest;
        public int FpsMin,
            FpsMax,
            FpsAvg100,
            FpsLatest;
        public int MemoryUsageMB;

        public void List(Fields f)
        {
            f.String(ref Name, 60);
            f.Int(ref NumKills, 0, 256);
            f.Int(ref NumDeaths, 0, 256);
            f.Int(ref NumReconnects, 0, 32);
            // From here the order differs from the declaration: frame rates come before latencies,
            // and the latest value before the average. Both peers must keep to it.
            f.Int(ref FpsMin, 0, 64);
            f.Int(ref FpsMax, 0, 64);
            f.Int(ref FpsLatest, 0, 64);
            f.Int(ref FpsAvg100, 0, 64);
            f.Int(ref LatencyMin, 0, 9000);
            f.Int(ref LatencyMax, 0, 9000);
            f.Int(ref LatencyLatest, 0, 9000);
            f.Int(ref LatencyAvg100, 0, 9000);
            f.Int(ref MemoryUsageMB, 0, 9000);
        }
    }

    public override void List(Fields f)
    {
        f.Int(ref MemoryUsedOnServerMB, 0, 9000);
        // Twelve players give a count of 10; the last two stay in the list but are not sent.
        int count = Math.Min(players.Count, MaxPlayers);
        f.Int(ref count, 0, MaxPlayers);
        // Sized before the span is taken, so that there is an element for each record to be read.
        if (f.Fills)
            CollectionsMarshal.SetCount(players, count);
        // By reference, since PlayerStats is a struct and List would otherwise fill a copy.
        foreach (ref PlayerStats stats in CollectionsMarshal.AsSpan(players)[..count])
            stats.List(f);
    }
}
