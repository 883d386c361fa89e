using System.Diagnostics;
using System.Net.Sockets;
using Utils;

namespace Game.Tests.Social;

/// <summary>A NATS server on this machine, which can go away and come back with its data.</summary>
internal sealed class ChatServer : IDisposable
{
    public const string User = "reader",
        Password = "writer";

    /// <summary>Debian installs it where only root's PATH leads.</summary>
    private const string DebianProgram = "/usr/sbin/nats-server";

    private readonly string _folder = Directory.CreateTempSubdirectory("chat").FullName;
    private readonly int _port = NetworkUtils.GetFreePort();
    private Process? _process;

    public string Address => $"nats://127.0.0.1:{_port}";

    public void Start()
    {
        _process = Process.Start(
            File.Exists(DebianProgram) ? DebianProgram : "nats-server",
            $"-js -a 127.0.0.1 -p {_port} -sd {_folder} --user {User} --pass {Password} -l {_folder}/log"
        );
        while (!IsOpen())
            Thread.Sleep(20);
    }

    private bool IsOpen()
    {
        Assert.False(_process!.HasExited, "The chat server ended");
        try
        {
            using TcpClient client = new("127.0.0.1", _port);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    public void Stop()
    {
        _process?.Kill();
        _process?.WaitForExit();
        _process = null;
    }

    public void Dispose()
    {
        Stop();
        Directory.Delete(_folder, true);
    }
}
