using System.IO.Compression;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;
using Utils;

namespace Game.Tests.Meta;

public class QueueTests : GameTest
{
    [Fact]
    public void A_match_log_line_carries_player_text_and_state()
    {
        string file = Path.Combine(Data, $"client_logs_{VersionsConfig.gameVersion}.log");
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

        File.AppendAllText(file, new string('x', 4 << 20));
        ClientManager.Instance.SendMatchMakingLog("the newest");
        Assert.StartsWith("log_mm_state|mira|", File.ReadLines(file).Single());
        Assert.True(File.Exists(file + ".old"));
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
        string address = $"http://localhost:{NetworkUtils.GetFreePort()}";
        using HttpListener cloud = new() { Prefixes = { address + "/" } };
        cloud.Start();
        AwsConfig.CredentialSet set = new("id", "very secret", address + "/7/{0}_{1}", "north");
        Task<string?> sent = Send(set);
        HttpListenerContext asked = await Receive();
        using JsonDocument body = await JsonDocument.ParseAsync(asked.Request.InputStream);
        Assert.Equal(
            (address + "/7/match_results_" + VersionsConfig.gameVersion, "a+b="),
            (
                body.RootElement.GetProperty("QueueUrl").GetString(),
                body.RootElement.GetProperty("MessageBody").GetString()
            )
        );
        Assert.Matches(
            @"Credential=id/\d{8}/north/.*Signature=[0-9a-f]{64}$",
            asked.Request.Headers["Authorization"]
        );
        Assert.DoesNotContain("secret", asked.Request.Headers.ToString());
        Answer(asked, 200, "{\"MessageId\":\"1\",\"MD5OfMessageBody\":\"" + Md5("a+b=") + "\"}");
        Assert.Null(await sent);

        sent = Send(set);
        Answer(await Receive(), 403, "{\"message\":\"no such key\"}");
        Assert.Contains("no such key", await sent);
        Assert.Contains("needs https", await Send(set with { QueueUrlFormat = "http://queue.example/{0}" }));

        Task<HttpListenerContext> Receive() => cloud.GetContextAsync().WaitAsync(TimeSpan.FromMinutes(1));

        static Task<string?> Send(AwsConfig.CredentialSet set)
        {
            TaskCompletionSource<string?> outcome = new();
            MessageQueue.Open(set).Send("match_results", "a+b=", outcome.SetResult);
            return outcome.Task.WaitAsync(TimeSpan.FromMinutes(1));
        }

        static void Answer(HttpListenerContext asked, int status, string json)
        {
            asked.Response.StatusCode = status;
            asked.Response.Close(Encoding.UTF8.GetBytes(json), true);
        }

        static string Md5(string text) =>
            Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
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
