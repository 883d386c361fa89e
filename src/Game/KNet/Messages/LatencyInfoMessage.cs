namespace KNet;

/// <summary>
/// Measures the latency. The client sends its battle time, and the server returns it together with its own.
/// </summary>
public sealed class LatencyInfoMessage() : AbstractMessage(MessageType.LatencyInfo)
{
    public int clientTime;
    public int serverTime;
    public int fps;
    public int memUsageMB;

    public override void List(Fields f)
    {
        f.Time(ref clientTime);
        if (f.Writes ? NetworkEnviroment.IsServer : NetworkEnviroment.IsClient)
        {
            f.Time(ref serverTime);
            return;
        }
        f.Int(ref fps, 0, 64);
        f.Int(ref memUsageMB, 0, 4096);
    }
}
