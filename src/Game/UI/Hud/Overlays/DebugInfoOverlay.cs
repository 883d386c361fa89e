/*
 * Rebuilds the whole text at each call of UpdateDebugInfo; nothing here refreshes by itself, so
 * the owner sets the pace. The lines depend on the mode: the server state is left out offline, the
 * latency figures need a client, and traffic needs a client or a server.
 */
using System.Text;
using KNet;

namespace Game.UI;

/// <summary>Debug overlay: frame rate and connection state.</summary>
public sealed class DebugInfoOverlay : Component
{
    [Authored]
    private Text _label = null!;

    [Authored]
    private Canvas _canvas = null!;

    [Authored]
    private Raycaster? _raycaster;

    /// <summary>
    /// Kept between calls so that its buffer is reused.
    /// </summary>
    private readonly StringBuilder _builder = new(1024);

    public Canvas Canvas => _canvas;
    public Raycaster? Raycaster => _raycaster;

    public void UpdateDebugInfo()
    {
        _builder.Clear().Append("FPS ").Append(Utils.FramerateCounter.Instance.FPS);
        if (!LaunchParams.Offline)
            _builder
                .Append("\nMETA ")
                .Append(Meta.ServerConnection.Instance.State.ToString().ToUpperInvariant());
        NetworkInfo info = NetworkEnviroment.Info;
        if (NetworkEnviroment.IsClient)
            _builder
                .Append("\nRTT ")
                .Append(info.Latency.Average)
                .Append("\nDEV ")
                .Append(info.Latency.Deviation)
                .Append("\nDLY ")
                .Append(info.Delay.Median)
                .Append("\nPAC ")
                .Append(info.PacketsCount.First20);
        if (NetworkEnviroment.IsClient || NetworkEnviroment.IsServer)
            _builder
                .Append($"\nINTRF {Megabytes(info.InTraffic):0.00}")
                .Append($"\nOUTTRF {Megabytes(info.OutTraffic):0.00}");
        _label.Value = _builder.ToString();

        // An amount of 1572864 is shown as 1.50, with the decimal separator of the current
        // culture.
        static float Megabytes(TrafficInfo traffic) => traffic.Amount / 1024f / 1024f;
    }
}
