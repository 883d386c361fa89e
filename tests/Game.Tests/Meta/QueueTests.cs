using System.IO.Compression;
using System.Net;
using Engine;
using Utils;

namespace Game.Tests.Meta;

public class QueueTests : GameTest
{
    [Fact]
    public void A_match_log_line_carries_player_text_and_state()
    {
        string file = Path.Combine(Data, "client_logs_2020101900.log");
        ClientManager.Instance.SendMatchMakingLog("nobody hears this");
        Assert.False(File.Exists(file));

        LaunchParams.Init(offline: false, server: false);
        Account.Instance.PlayerId = "mira";
        ClientManager.Instance.SendMatchMakingLog("Grüße");
        string[] fields = File.ReadLines(file).Single().Split('|');
        using StreamReader text = new(
            new GZipStream(new MemoryStream(Convert.FromBase64String(fields[2])), CompressionMode.Decompress)
        );
        Assert.Equal(
            ("log_mm_state", "mira", "Client: Grüße, c_state: Idle"),
            (fields[0], fields[1], text.ReadToEnd())
        );
    }

    [Fact]
    public void A_queue_that_refuses_is_tried_ten_times_with_growing_pauses()
    {
        ExpectError("refused on purpose");
        Refusing queue = new();
        bool? outcome = null;
        ClientManager.Instance.Run(
            MetaSender.Send(queue, "gserver_logs", "text", () => outcome = true, () => outcome = false)
        );
        for (int frame = 0; frame < 2000 && outcome == null; frame++)
            App.Frame(0.01f);
        Assert.False(outcome);
        Assert.Equal(
            [0.2, 0.4, 0.8, 1.6, 2, 2, 2, 2, 2],
            queue.Times.Zip(queue.Times.Skip(1), (a, b) => Math.Round(b - a, 1))
        );
    }

    [Fact]
    public async Task A_cloud_queue_gets_the_body_and_a_signature_but_never_the_key()
    {
        string address = $"http://127.0.0.1:{NetworkUtils.GetFreePort()}/";
        using HttpListener cloud = new() { Prefixes = { address } };
        cloud.Start();
        TaskCompletionSource<string?> outcome = new();
        new CloudQueue(new("id", "very secret", address + "7/{0}_{1}", "north")).Send(
            "match_results",
            "a+b=",
            outcome.SetResult
        );

        HttpListenerContext asked = await cloud.GetContextAsync().WaitAsync(TimeSpan.FromMinutes(1));
        Assert.Equal("/7/match_results_2020101900", asked.Request.RawUrl);
        Assert.Contains(
            "MessageBody=a%2Bb%3D&",
            await new StreamReader(asked.Request.InputStream).ReadToEndAsync()
        );
        Assert.Matches(
            @"Credential=id/\d{8}/north/.*Signature=[0-9a-f]{64}$",
            asked.Request.Headers["Authorization"]
        );
        Assert.DoesNotContain("secret", asked.Request.Headers.ToString());
        asked.Response.StatusCode = 403;
        asked.Response.Close();
        Assert.Contains("403", await outcome.Task);

        outcome = new();
        new CloudQueue(new("id", "key", "http://queue.example/{0}", "north")).Send(
            "logs",
            "",
            outcome.SetResult
        );
        Assert.Contains("no safe address", await outcome.Task);
    }

    private sealed class Refusing : IMessageQueue
    {
        public readonly List<double> Times = [];

        public void Send(string queue, string body, Action<string?>? done)
        {
            Times.Add(Clock.Now);
            done?.Invoke("refused on purpose");
        }
    }
}
