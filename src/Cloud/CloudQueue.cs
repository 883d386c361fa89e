using Amazon.Runtime;
using Amazon.SQS;

namespace Game;

/// <summary>Sends messages to queues of Amazon SQS.</summary>
/// <param name="urlFormat">The address of a queue, with {0} for its name.</param>
/// <param name="region">The name of the region that the queues are in.</param>
public sealed class CloudQueue(string accessId, string accessKey, string urlFormat, string region)
    : IMessageQueue
{
    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(10);
    private const int Retries = 3;

    private AmazonSQSClient? _client;

    // In the background, because the first call loads the library.
    public void Send(string queue, string body, Action<string?>? done) =>
        Task.Run(async () =>
        {
            string? error = await Send(urlFormat.Replace("{0}", queue), body);
            done?.Invoke(error);
        });

    /// <returns>Null or an error message.</returns>
    private async Task<string?> Send(string url, string body)
    {
        if (
            !Uri.TryCreate(url, UriKind.Absolute, out Uri? address)
            || address.Scheme != "https" && !(address.Scheme == "http" && address.IsLoopback)
        )
            return $"'{url}' is not a safe queue address: it needs https";
        try
        {
            await Open(address).SendMessageAsync(url, body);
            return null;
        }
        catch (Exception e)
        {
            return $"The queue {address.AbsolutePath} did not accept a message: {e.Message}";
        }
    }

    private AmazonSQSClient Open(Uri address)
    {
        lock (this)
            return _client ??= new(
                new BasicAWSCredentials(accessId, accessKey),
                new AmazonSQSConfig
                {
                    // The queue's own host, which need not be the region's public one.
                    ServiceURL = address.GetLeftPart(UriPartial.Authority),
                    AuthenticationRegion = region,
                    Timeout = Timeout,
                    MaxErrorRetry = Retries,
                }
            );
    }
}
