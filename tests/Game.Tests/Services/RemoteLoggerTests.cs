using System.Net;
using System.Net.Sockets;
using System.Text;
using Utils.RemoteLogger;

namespace Game.Tests.Services;

public sealed class RemoteLoggerTests : GameTest
{
    private string Folder => Path.Combine(Data, "evt_logs");

    private sealed class Cloud(Func<int> answer) : IDeliveryStreams
    {
        public readonly List<(string Stream, int Records)> Got = [];

        public Task<int> Put(string streamName, IReadOnlyList<byte[]> records)
        {
            lock (Got)
                Got.Add((streamName, records.Count));
            return Task.FromResult(answer());
        }
    }

    [Fact]
    public void Closed_files_are_handed_out_whole_and_damaged_ones_as_far_as_they_go()
    {
        ExpectError("The event is too large: 66000 bytes");
        ExpectError("Event Store file corruption");
        EventStorage storage = new(Data, 2);
        Assert.False(storage.StoreEvent("lost", "player-events"));
        Assert.True(storage.InitStream("player-events"));
        foreach (string text in new[] { "eins", "zwei", "drei" })
            Assert.True(storage.StoreEvent(text, "player-events"));
        Assert.False(storage.StoreEvent(new string('ü', 33000), "player-events"));

        string path = storage.GetCachedEvents(out List<string> texts, out string stream);
        Assert.Equal("player-events", stream);
        Assert.Equal(["eins", "zwei"], texts);
        File.AppendAllBytes(path, [255, 255, 255, 127]);
        Assert.Equal(["eins", "zwei"], EventStorage.ReadStoredEvents(path));
        EventStorage.OnCachedEventsPurged(path);
        Assert.Equal("", storage.GetCachedEvents(out _, out _));

        Assert.True(storage.OnGoOnline());
        Assert.True(storage.StoreEvent("vier", "player-events"));
        Assert.NotEqual("", storage.GetCachedEvents(out texts, out _));
        Assert.Equal(["drei"], texts);
    }

    [Fact]
    public void A_stream_cannot_lead_out_of_its_folder()
    {
        ExpectError("is not a valid stream name");
        EventStorage storage = new(Data, 300);
        foreach (string name in new[] { "", "../up", "a/b", "..", "/etc/x" })
            Assert.False(storage.InitStream(name));
        Assert.Empty(Directory.GetFiles(Folder));
    }

    [Fact]
    public void Old_files_give_way()
    {
        EventStorage storage = new(Data, 1);
        storage.InitStream("events");
        for (int i = 0; i < 21; i++)
            storage.StoreEvent($"{i}", "events");
        storage.GetCachedEvents(out _, out _);
        Assert.InRange(Directory.GetFiles(Folder).Length, 16, 17);
    }

    [Fact]
    public void What_cannot_be_sent_waits_until_it_can()
    {
        int code = 503;
        Cloud cloud = new(() => code);
        LogAggregator logger = new("device", cloud, Mode.MODE_ALL, Data);
        logger.InitStream("events");
        logger.Push("events");
        Assert.True(SpinWait.SpinUntil(() => cloud.Got.Count == 1, 60_000));
        code = 200;
        logger.Push("events");
        // The first entry is sent in a batch when its file is closed.
        Assert.True(SpinWait.SpinUntil(() => cloud.Got.Count == 3, 60_000));
        Assert.True(SpinWait.SpinUntil(() => Directory.GetFiles(Folder).Length == 1, 60_000));
        logger.Stop();
    }

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "")]
    [InlineData(true, "HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\nhalf")]
    public async Task A_reset_connection_is_a_reason_to_try_again(bool reads, string answer)
    {
        using TcpListener server = new(IPAddress.Loopback, 0);
        server.Start();
        using HttpClient client = new();
        Task sent = client.PostAsync($"http://{server.LocalEndpoint}", new StringContent("event"));
        using (Socket connection = await server.AcceptSocketAsync())
        {
            if (reads)
                await connection.ReceiveAsync(new byte[1000]);
            await connection.SendAsync(Encoding.ASCII.GetBytes(answer));
            connection.LingerState = new(true, 0);
        }
        Exception failure = await Assert.ThrowsAnyAsync<Exception>(() => sent);
        Assert.Equal(EventStatus.STATUS_TRY_LATER, KinesisHelper.ParseAsyncResponse(null, failure));
    }

    [Fact]
    public void Answers_decide_whether_to_try_again()
    {
        Assert.Equal(
            "OK BAD_DATA TRY_LATER TRY_LATER TRY_LATER BAD_DATA BAD_DATA",
            string.Join(
                ' ',
                new[]
                {
                    KinesisHelper.ParseAsyncResponse(200, null),
                    KinesisHelper.ParseAsyncResponse(404, null),
                    KinesisHelper.ParseAsyncResponse(500, null),
                    KinesisHelper.ParseAsyncResponse(null, new TaskCanceledException()),
                    KinesisHelper.ParseAsyncResponse(
                        null,
                        new HttpRequestException(HttpRequestError.NameResolutionError)
                    ),
                    KinesisHelper.ParseAsyncResponse(
                        null,
                        new HttpRequestException(HttpRequestError.InvalidResponse, null, new IOException())
                    ),
                    KinesisHelper.ParseAsyncResponse(null, new ArgumentException()),
                }.Select(status => $"{status}".Replace("STATUS_", ""))
            )
        );
    }
}
