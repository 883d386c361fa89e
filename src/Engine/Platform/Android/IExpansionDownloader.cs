namespace Engine;

/// <summary>
/// Downloads the app store's expansion files, for content that is too large for the application package.
/// </summary>
public interface IExpansionDownloader
{
    string ExpansionFolder { get; }

    /// <summary>Null or empty until the file has been downloaded.</summary>
    string? MainPath { get; }
    string? PatchPath { get; }

    /// <summary>The Base64 public key that verifies the store's licences.</summary>
    void SetPublicKey(string key);

    /// <summary>Starts the download and returns. The downloader shows progress and errors itself.</summary>
    void Fetch();
}
