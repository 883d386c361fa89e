using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace AssetBundles;

/// <summary>
/// Downloads a bundle: a zip archive with the same folder structure as the content. If the manifest contains the
/// archive's hash, it is verified, cached and downloaded only once.
/// </summary>
internal sealed class AssetBundleDownloadOperation : AssetBundleOpenOperation
{
    private const int MostBytes = 64 << 20;
    private const long MostBytesUnpacked = 256 << 20;

    // A redirect could lead to an unencrypted URL.
    private static readonly HttpClient Web = new(new HttpClientHandler { AllowAutoRedirect = false })
    {
        Timeout = TimeSpan.FromMinutes(1),
        MaxResponseContentBufferSize = MostBytes,
    };

    private readonly Task<string> _download;

    public AssetBundleDownloadOperation(string bundle, Uri address, string hash)
        : base(bundle, address.AbsoluteUri)
    {
        string store = Path.Combine(Files.Data, "bundles");
        _download = Task.Run(() => Fetch(address, hash, store));
    }

    protected override bool IsFetched(out string path)
    {
        path = "";
        if (!_download.IsCompleted)
            return false;
        if (_download.IsCompletedSuccessfully)
            path = _download.Result;
        else
            error = _download.Exception?.InnerException?.Message ?? "cancelled";
        return true;
    }

    /// <returns>The folder with the extracted files.</returns>
    private static async Task<string> Fetch(Uri address, string hash, string store)
    {
        if (address.Scheme != Uri.UriSchemeHttps && !address.IsLoopback)
            throw new InvalidOperationException("bundles are only downloaded over https");
        string key = Hash(Encoding.UTF8.GetBytes(address.AbsoluteUri + hash)),
            folder = Path.Combine(store, key);
        if (hash != "" && Directory.Exists(folder))
            return folder;
        byte[] archive = await Web.GetByteArrayAsync(address);
        if (hash != "" && !hash.Equals(Hash(archive), StringComparison.OrdinalIgnoreCase))
            throw new InvalidDataException("the archive isn't the one that the manifest names");

        // Download to a temporary name, so that an interrupted download never looks complete.
        string part = Path.Combine(store, Path.GetRandomFileName());
        Directory.CreateDirectory(part);
        try
        {
            using ZipArchive zip = new(new MemoryStream(archive));
            if (zip.Entries.Sum(entry => entry.Length) > MostBytesUnpacked)
                throw new InvalidDataException("the archive is too large");
            zip.ExtractToDirectory(part);
            Files.Retry(() =>
            {
                if (Directory.Exists(folder))
                    Directory.Delete(folder, true);
                Directory.Move(part, folder);
            });
        }
        finally
        {
            if (Directory.Exists(part))
                Directory.Delete(part, true);
        }
        return folder;
    }

    private static string Hash(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));
}
