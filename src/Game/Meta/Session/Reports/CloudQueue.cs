using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;

namespace Game;

/// <summary>Posts messages to a cloud queue. Each request is signed; the key itself never travels.</summary>
public sealed class CloudQueue(AwsConfig.CredentialSet set) : IMessageQueue
{
    private const string Algorithm = "AWS4-HMAC-SHA256";
    private const string SignedHeaders = "host;x-amz-date";

    // The system checks the certificates.
    private static readonly HttpClient s_web = new() { Timeout = TimeSpan.FromSeconds(10) };

    public void Send(string queue, string body, Action<string?>? done)
    {
        DateTimeOffset now = Clock.Utc;
        Task.Run(async () =>
        {
            string? error = await Post(queue, body, now);
            done?.Invoke(error);
        });
    }

    /// <returns>None, or why it failed.</returns>
    private async Task<string?> Post(string queue, string body, DateTimeOffset now)
    {
        string url = set.QueueUrlFormat.Replace("{0}", queue).Replace("{1}", MessageQueue.Version);
        if (
            !Uri.TryCreate(url, UriKind.Absolute, out Uri? address)
            || address.Scheme != "https" && !(address.Scheme == "http" && address.IsLoopback)
        )
            return $"'{url}' is no safe address of a queue";
        string form = $"Action=SendMessage&MessageBody={Uri.EscapeDataString(body)}&Version=2012-11-05";
        string time = $"{now.UtcDateTime:yyyyMMdd'T'HHmmss'Z'}";
        try
        {
            using HttpRequestMessage request = new(HttpMethod.Post, address);
            request.Content = new StringContent(
                form,
                new MediaTypeHeaderValue("application/x-www-form-urlencoded")
            );
            request.Headers.Add("X-Amz-Date", time);
            request.Headers.TryAddWithoutValidation("Authorization", Sign(address, form, time));
            using HttpResponseMessage answer = await s_web.SendAsync(request);
            return answer.IsSuccessStatusCode ? null : $"The queue {queue} answers {(int)answer.StatusCode}";
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException)
        {
            return e.Message;
        }
    }

    private string Sign(Uri address, string form, string time)
    {
        string[] scope = [time[..8], set.Endpoint, "sqs", "aws4_request"];
        string request =
            $"POST\n{address.AbsolutePath}\n\nhost:{address.Authority}\nx-amz-date:{time}\n\n{SignedHeaders}\n{Hash(form)}";
        byte[] key = scope.Aggregate(Encoding.UTF8.GetBytes("AWS4" + set.AccessKey), Seal);
        byte[] signature = Seal(key, $"{Algorithm}\n{time}\n{string.Join('/', scope)}\n{Hash(request)}");
        return $"{Algorithm} Credential={set.AccessId}/{string.Join('/', scope)}, SignedHeaders={SignedHeaders}, Signature={Convert.ToHexStringLower(signature)}";
    }

    private static byte[] Seal(byte[] key, string text) =>
        HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(text));

    private static string Hash(string text) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
